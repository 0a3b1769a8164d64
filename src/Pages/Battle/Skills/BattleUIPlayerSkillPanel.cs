using Hufu.Battle;
using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Pages.Battle;

/// <summary>
/// Shows the player's power points, and the ultimate skills that cost power points. The current layout hides this panel, so players can't use
/// ultimate skills.
/// </summary>
public sealed class BattleUIPlayerSkillPanel : Component
{
    private const float HintSeconds = 3;

    public Label PowerPointLabel;
    public ProgressBar PowerProgress;
    public BattleUIPlayerSkillButton[] Buttons;
    public Node HintNode;

    private float sinceGain;

    /// <summary>
    /// Raised when the player uses a skill, after its cost has been subtracted from their power points. Handlers receive the skill's id.
    /// </summary>
    public event Action<int>? Cast;

    public int Power { get; private set; }

    public void SetPower(int value)
    {
        Power = value;
        PowerPointLabel.Text = $"{value}";
        PowerProgress.Value = (float)value / GameBattleConfig.MAX_POWER;
    }

    protected override void OnWake()
    {
        foreach (var button in Buttons)
            button.Init(OnClickButton);
        SetPower(Power);
    }

    protected override void OnUpdate()
    {
        if ((sinceGain += Time.Delta) >= GameBattleConfig.POWER_RECOVER_TIME)
        {
            sinceGain = 0;
            SetPower(Math.Min(Power + GameBattleConfig.POWER_RECOVER_VALUE, GameBattleConfig.MAX_POWER));
        }

        foreach (var button in Buttons)
            button.Step(Power);
    }

    private void OnClickButton(BattleUIPlayerSkillButton pressed)
    {
        if (pressed.Force != Player.ForceId)
        {
            HintNode.Active = true;
            MenuHelper.AddTweenAlpha(HintNode, HintSeconds, 1, 0);
            return;
        }

        foreach (var button in Buttons)
            button.StartCountDown(GameBattleConfig.COMMON_PLAYER_SKILL_CD);
        SetPower(Power - pressed.Cost);
        Cast?.Invoke(pressed.SkillId);
    }
}
