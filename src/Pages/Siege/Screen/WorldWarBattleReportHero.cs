/*
 * Presents one fighter of the report in steps that build on each other. InitHero comes first: it
 * fills in the texts and makes the streak transparent. Enter slides the whole figure in,
 * StampStreak reveals the number, and Fall grays the portrait and swaps the number for EndTag.
 */
namespace Hufu.Pages.Siege;

/// <summary>The winner or loser in the report of a fight, with their number of consecutive wins.</summary>
public sealed class WorldWarBattleReportHero : Component
{
    private const float StampDelay = 0.8f;
    private const float SecondsOfStamp = 0.1f;
    private const float StampSize = 5;

    public Image Icon;
    public Sprite Frame;
    public Sprite KillIcon;
    public Label Name;
    public Label KillNum;
    public Node EndTag;

    /// <summary>
    /// The resting place, taken once on the first Enter. Reading it again during a slide would take
    /// a shifted position as home.
    /// </summary>
    private Vector3? home;

    public void InitHero(string name, int hero, int streak, bool isMine)
    {
        // Null if the table has no effect for this streak; then the number stays inactive, and
        // Fall later skips the end tag.
        var row = PlayerWorldWarKillReportTable.Instance.getReportKillEffectData(streak);
        KillNum.Node.Active = row != null;
        KillNum.Text = $"{streak}";
        EndTag.Active = false;
        if (row != null)
        {
            KillNum.Color = Marked(row.NumColor);
            KillNum.OutlineColor = Marked(row.NumEffectColor);
            KillIcon.SpriteName = row.TextIcon;
        }

        KillNum.Alpha = 0;
        Name.Text = IsMiniWar && !isMine && EnemyEnemyTable.Instance.findById(hero) is { } enemy ? Util._T(enemy.Name1) : name;
        Icon.Texture = HeadOf(hero);
        Icon.Gray = false;
        Frame.SpriteName = isMine ? "WorldWar_HeroFrameMyForce" : "WorldWar_HeroFrameEnemy";
    }

    public void Enter(Vector3 from, float seconds)
    {
        home ??= Node.LocalPosition;
        MenuHelper.AddTweenAlpha(Node, seconds, 0, 1);
        MenuHelper.AddTweenPostion(Node, seconds, home.Value + from, home.Value);
    }

    public void StampStreak()
    {
        // The number lands 0.9 seconds after the call: a delay of 0.8, then 0.1 to shrink from
        // five times its size.
        MenuHelper.AddTweenAlpha(KillNum.Node, SecondsOfStamp, 0, 1, StampDelay);
        MenuHelper.AddTweenScale(KillNum.Node, SecondsOfStamp, new Vector3(StampSize), Vector3.One, StampDelay);
    }

    /// <summary>Marks the hero as beaten and ends their series of wins.</summary>
    public void Fall(float seconds)
    {
        Icon.Gray = true;
        if (!KillNum.Node.Active)
            return;
        KillNum.Text = "";
        EndTag.Active = true;
        MenuHelper.AddTweenAlpha(EndTag, seconds, 0, 1);
        MenuHelper.AddTweenAlpha(KillNum.Node, seconds, 1, 0);
    }

    /// <summary>Parses a color that the table writes as "[RRGGBB]".</summary>
    private static Color Marked(string mark) => Color.Parse(mark.AsSpan(1, 6));
}
