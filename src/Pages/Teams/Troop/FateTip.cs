using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Pages.Teams;

/// <summary>
/// Announces the fates that a new team member has activated, one after the other. A fate is a bonus for having certain heroes in the same team. With
/// each announcement, the displayed power of the team rises.
/// </summary>
public sealed class FateTip : Component
{
    private const float POWER_UPDATE_TIME = 0.02f;
    private const double TipSeconds = 1.5;

    public Node EffectTip;
    public Label FateNameLabel;
    public Label CurPowerNumber;
    public Label NextPowerNumber;

    private readonly Queue<(EffectFateData Fate, int Power, int Gain)> waiting = [];
    private double shownUntil;
    private float sinceStep;
    private int shown;
    private int target;

    public static int StepFor(int target) => target switch
    {
        > 99_999 => 10_000,
        > 9_999 => 1_000,
        < 2_000 => 100,
        _ => 200,
    };

    /// <summary>
    /// Announces the fates that a new hero has activated, one after the other. A fate is a bonus for having certain heroes in the same team. The new
    /// hero's power is divided equally among the announcements: with each one, the displayed power of the team rises by one share.
    /// </summary>
    /// <param name="heroPower">Power of the new hero.</param>
    /// <param name="rowPower">Power of the team, including the new hero. This is the displayed power after the last announcement.</param>
    public void Announce(List<EffectFateData> fates, int heroPower, int rowPower)
    {
        foreach (var (number, fate) in fates.Index())
        {
            var share = heroPower / fates.Count;
            var start = rowPower - share * (fates.Count - number);
            waiting.Enqueue((fate, start < 0 ? rowPower - share : start, share));
        }
    }

    public void Stop()
    {
        waiting.Clear();
        EffectTip.Active = false;
        shownUntil = 0;
        shown = 0;
        target = 0;
    }

    protected override void OnUpdate()
    {
        if (Time.RealNow >= shownUntil)
        {
            EffectTip.Active = false;
            if (waiting.TryDequeue(out var next))
                TipFateAction(next.Fate, next.Power, next.Gain);
        }

        if (shown >= target || (sinceStep += Time.RealDelta) < POWER_UPDATE_TIME)
            return;
        sinceStep = 0;
        shown = Math.Min(shown + StepFor(target), target);
        CurPowerNumber.Text = $"{shown}";
    }

    private void TipFateAction(EffectFateData fate, int power, int gain)
    {
        shownUntil = Time.RealNow + TipSeconds;
        shown = power;
        target = power + gain;
        FateNameLabel.Text = Util._T(fate.Name);
        CurPowerNumber.Text = $"{power}";
        NextPowerNumber.Text = $"+{gain}";
        EffectTip.Active = true;
    }
}
