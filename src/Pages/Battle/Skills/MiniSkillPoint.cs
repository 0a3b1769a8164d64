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

    public bool IsReady { get; private set; }

    public void Show(HeroSkill skill, bool isQueued)
    {
        IsReady = skill.CanCast;
        Picture.SpriteName = skill.Icon;
        Picture.Gray = !IsReady;
        Icon.SpriteName = IsReady ? "BattleSkillReadyPointGreen" : "BattleSkillReadyPointGrey";
        Effect.Active = IsReady;
        SelectedEffect.Active = isQueued;
    }
}
