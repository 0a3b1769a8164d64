/*
 * Plays reports of fights one at a time, each as a timed sequence of entry, blow and pause.
 * OnReceiveKillInfo queues a report and, if the panel is hidden, shows it and starts Play, which
 * empties the queue and then hides the panel. InfoRoot.Active thus doubles as the sign that Play
 * is running.
 */
namespace Hufu.Pages.Siege;

/// <summary>Reports the fights that the player's forces have won or lost, one after the other.</summary>
public sealed class WorldWarSceneUIBattleReport : PagePart
{
    private const float SecondsOfEntry = 0.5f;
    /// <summary>
    /// Counted from the start of a report, like SecondsOfReport, so Play waits only for the
    /// differences: 0.5, then 1.5, then 2 seconds, 4 in total.
    /// </summary>
    private const float SecondsToBlow = 2;
    private const float SecondsOfReport = 4;

    private static readonly Vector3 slide = new(100, 0, 0);

    public WorldWarBattleReportHero HeroKill;
    public WorldWarBattleReportHero HeroDeath;
    public Node InfoBg;
    public Node InfoRoot;
    public Node VSSfx;
    public Node KillSfx;

    private readonly Queue<WorldWarMultiKillInfo> mKillInfos = [];

    protected override void Follow(Following on) => on.Hear(WorldData.Instance.OnReceiveMultiKillInfo, OnReceiveKillInfo);

    private void OnReceiveKillInfo(WorldWarMultiKillInfo info)
    {
        // Queued before the check, because a running Play picks the report up in its loop.
        mKillInfos.Enqueue(info);
        if (InfoRoot.Active)
            return;
        InfoRoot.Active = true;
        StartTask(Play());
    }

    private IEnumerator<Wait> Play()
    {
        while (mKillInfos.TryDequeue(out var info))
        {
            // KillSfx is still active after a previous report.
            VSSfx.Active = KillSfx.Active = false;
            InfoBg.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, info.IsPlayerForce ? 0 : MathF.PI);
            MenuHelper.AddTweenAlpha(InfoBg, SecondsOfEntry, 0, 1);
            HeroKill.InitHero(info.KillerName, info.KillerHero, info.KillNum, info.IsPlayerForce);
            HeroDeath.InitHero(info.DeathName, info.DeathHero, info.DeathKillNum, !info.IsPlayerForce);
            HeroKill.Enter(-slide, SecondsOfEntry);
            HeroDeath.Enter(slide, SecondsOfEntry);
            yield return Wait.RealSeconds(SecondsOfEntry);

            VSSfx.Active = true;
            HeroKill.StampStreak();
            HeroDeath.StampStreak();
            yield return Wait.RealSeconds(SecondsToBlow - SecondsOfEntry);

            KillSfx.Active = true;
            HeroDeath.Fall(SecondsOfEntry);
            yield return Wait.RealSeconds(SecondsOfReport - SecondsToBlow);
        }

        InfoRoot.Active = false;
    }
}
