using System.Numerics;
using Hufu.Battle;
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.BattleView;

/// <summary>
/// Shows messages about the battle in a column on the left: what heroes shout when they use a skill, which heroes are defeated, and which bonds
/// between heroes take effect. Each new message pushes the older ones up.
/// </summary>
public sealed class BattleReportManager : Component
{
    private const int Lines = 10;
    private const float ReportHeight = 68;
    private const float TweenDeltaTime = 0.03f;
    private const float TweenTime = 0.2f;
    private const float NewReportTime = 0.1f;

    private static readonly Vector3 FromPosition = new(-1000, 0, 0);

    public BattleUIBattleReport ReportTemplate;

    private readonly Queue<BattleReportCache> waiting = new(32);
    private readonly Stack<BattleUIBattleReport> pool = new(Lines);
    private readonly List<BattleUIBattleReport> shown = new(Lines);

    /// <summary>
    /// Seconds since the animation for a new message began. First, the older messages move up. Then the new message slides in. Null if no message is
    /// arriving.
    /// </summary>
    private float? coming;
    private BattleUIBattleReport? newest;

    private enum BattleReportType { REPORT_TYPE_SPECIAL_ATTACK, REPORT_TYPE_DEAD, REPORT_TYPE_FATE }

    /// <summary>The messages that are currently visible, the oldest first.</summary>
    public IReadOnlyList<BattleUIBattleReport> Shown => shown;

    /// <summary>Shows what a hero shouts when they use a skill. Heroes of summoned legions shout nothing.</summary>
    public void ShowSkillReport(HeroSkill skill)
    {
        if (!skill.Owner.Legion.IsSummoned)
            waiting.Enqueue(new(BattleReportType.REPORT_TYPE_SPECIAL_ATTACK, skill.Owner, ""));
    }

    public void ShowKillReport(SoldierControllerBase hero) => waiting.Enqueue(new(BattleReportType.REPORT_TYPE_DEAD, hero, ""));

    public void ShowFateReport(SoldierControllerBase hero, string fateName) => waiting.Enqueue(new(BattleReportType.REPORT_TYPE_FATE, hero, fateName));

    internal void Init(Fight fight)
    {
        // Load the portraits of all heroes now, so that the messages don't have to wait for them.
        foreach (var legion in fight.Legions.All)
            ResourceManager.getHeroIconByPaintId(legion.HeroData.BaseHeroData!.PaintID, static _ => { });
        for (var i = 0; i < Lines; i++)
        {
            var line = ReportTemplate.Node.Clone(Node).Get<BattleUIBattleReport>()!;
            line.OnFinished += OnReportFinish;
            line.Node.Active = false;
            pool.Push(line);
        }
    }

    protected override void OnUpdate()
    {
        if (coming == null && waiting.Count > 0 && pool.Count > 0)
            MakeRoom();
        coming += Time.Delta;
        if (coming >= TweenTime && newest == null)
        {
            BringIn(waiting.Dequeue());
        }
        else if (coming >= TweenTime + NewReportTime)
        {
            newest!.StartTimer();
            coming = null;
            newest = null;
        }
    }

    private void MakeRoom()
    {
        coming = 0;
        for (var i = 0; i < shown.Count; i++)
            shown[i].SlideTo(new Vector3(0, (shown.Count - i) * ReportHeight, 0), TweenTime, TweenDeltaTime * i);
    }

    private void BringIn(BattleReportCache report)
    {
        shown.Add(newest = pool.Pop());
        if (report.ReportType == BattleReportType.REPORT_TYPE_FATE)
            newest.InitFate(report.FateName);
        else if (report.ReportType == BattleReportType.REPORT_TYPE_DEAD)
            newest.InitDead(report.Hero);
        else
            newest.Init(report.Hero);
        newest.Node.LocalPosition = FromPosition;
        newest.Node.Active = true;
        newest.SlideTo(Vector3.Zero, NewReportTime, 0);
    }

    private void OnReportFinish(BattleUIBattleReport line)
    {
        shown.Remove(line);
        line.Node.Active = false;
        pool.Push(line);
    }

    private readonly record struct BattleReportCache(BattleReportType ReportType, SoldierControllerBase Hero, string FateName);
}
