using System.Numerics;
using Hufu.Battle;
using Hufu.Engine;

namespace Hufu.Pages.Battle;

/// <summary>One skill on a hero's card: whether it can be cast, and whether it is queued.</summary>
public sealed class MiniSkillPoint : Component
{
    private const float AimedScale = 1.12f;

    public SkillPicture State;
    public Sprite Icon;
    public Node Effect;
    public Node SelectedEffect;

    public HeroSkill Skill => State.Skill;

    public bool IsReady { get; private set; }

    /// <summary>Enlarges the icon while the player points at the skill.</summary>
    public bool IsAimedAt
    {
        set => State.Node.LocalScale = new Vector3(value ? AimedScale : 1);
    }

    public void Init(HeroSkill skill) => State.Init(skill);

    public void Refresh(bool isQueued)
    {
        State.Refresh();
        IsReady = Skill.CanCast;
        State.Icon.Gray = !IsReady;
        Icon.SpriteName = IsReady ? "BattleSkillReadyPointGreen" : "BattleSkillReadyPointGrey";
        Effect.Active = IsReady;
        SelectedEffect.Active = isQueued;
    }
}
