using Hufu.Engine;

namespace Hufu.Pages.Battle;

/// <summary>Lets the player cut the show of an ultimate skill short.</summary>
public sealed class BattleUISkillSkip : BattleUIBase
{
    public Button SkipButton;

    public event Action? OnSkipSkill;

    protected override void Init() => SkipButton.Click.Set(() => OnSkipSkill?.Invoke());
}
