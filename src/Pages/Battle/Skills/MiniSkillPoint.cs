using Hufu.Battle;
using Hufu.Engine;

namespace Hufu.Pages.Battle;

/// <summary>One skill on a hero's card: whether it can be cast, and whether it is the next to be.</summary>
public sealed class MiniSkillPoint : Component
{
    public Sprite Picture;
    public Sprite Icon;
    public Node Effect;
    public Node SelectedEffect;

    /// <summary>True when the skill is ready.</summary>
    public bool Show(HeroSkill skill, bool isQueued)
    {
        var isReady = skill.CanCast;
        Picture.SpriteName = skill.Icon;
        Picture.Gray = !isReady;
        Icon.SpriteName = isReady ? "BattleSkillReadyPointGreen" : "BattleSkillReadyPointGrey";
        Effect.Active = isReady;
        SelectedEffect.Active = isQueued;
        return isReady;
    }
}
