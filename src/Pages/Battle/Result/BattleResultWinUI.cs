/*
 * Runs the victory page in two phases. _prepare_ fills the hero rows, parks them outside the page
 * on both sides, and activates either the spoils panel or the arena panel, depending on the battle
 * type. Perform then slides the rows in and drops the title. For an arena result it only raises
 * the title and shows the background; otherwise it plays the heroes' experience, moves the rows
 * closer together and reveals the spoils. Perform relies on the positions and transparency that
 * _prepare_ has set, so both must change together.
 */
using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Battles;
using Hufu.Game.State;

namespace Hufu.Pages.Battle;

/// <summary>Shows a victory: the heroes of both sides, the experience of the player's heroes, and the items won or the new arena rank.</summary>
public sealed class BattleResultWinUI : BattleResultPage
{
    private const float HERO_PHASE1_Y_START = -110;
    private const float HERO_PHASE1_Y_SPACE = 145;
    private const float HERO_PHASE1_MOVE_X_OFFSET = 540;
    private const float HERO_PHASE2_Y_START = 0;
    private const float HERO_PHASE2_Y_SPACE = 112;
    private const float SHOW_PHASE2_HERO_MOVE_TIME = 1;
    private const float SHOW_PHASE2_HERO_SCALE_TO = 1.2f;
    private const float SHOW_PHASE2_BG_MOVE_TIME = 1;
    private const float SHOW_PHASE2_BG_MOVE_Y_OFFSET = 200;
    private const float TitleDelay = 0.4f;
    private const float LastSeconds = 0.5f;

    /// <summary>
    /// The background. A click on it closes the page. As soon as the page can be closed, the background shows the hint "Tap anywhere".
    /// </summary>
    public Widget Bg;

    public BattleResultHeroInfo[] AllyHeros;
    public BattleResultHeroInfo[] EnemyHeros;
    public BattleSpoils PveInfoPanel;
    public ArenaResult PvpInfoPanel;

    protected override bool IsWin => true;

    private Victory Victory => (Victory)InitialData!;

    private bool HasSpoils => Victory.BattleType is ServerBattleType.Ordinary or ServerBattleType.ResourceMonster;

    /// <summary>
    /// Places are counted separately for each side and only over active rows, so the first ally and
    /// the first enemy move at the same time.
    /// </summary>
    private IEnumerable<(Node Row, int Place)> Rows => RowsOf(AllyHeros).Concat(RowsOf(EnemyHeros));

    protected override void _init_()
    {
        base._init_();
        LeaveBy(Bg.Node);
    }

    protected override void _prepare_()
    {
        base._prepare_();
        // Victory holds the heroes as they were before the battle, but initAlly works back from
        // the values after it, so the current heroes are looked up by UID. OfType drops those that
        // come back as null.
        var allies = Victory.Allies.Select(static hero => Player.GetHeroByUid(hero.UID)).OfType<LocalHeroData>().ToList();
        Fill(AllyHeros, allies, -HERO_PHASE1_MOVE_X_OFFSET, (row, hero) => row.initAlly(hero, HeroGainData.Of(hero, Victory.Award)));
        Fill(EnemyHeros, Victory.Enemies, HERO_PHASE1_MOVE_X_OFFSET, static (row, hero) => row.initEnemy(hero));
        // Exactly one of the two center panels is active.
        PvpInfoPanel.Node.Active = !(PveInfoPanel.Node.Active = HasSpoils);
        if (HasSpoils)
            PveInfoPanel.Prepare(Victory.Award);
        else
            PvpInfoPanel.InitPvpPanel(Victory.BestRank, Victory.Award);
        // RaiseTitle leaves the title 200 units higher, so it is put back here before each
        // showing.
        TitleBg.Node.LocalPosition = TitleName.Node.LocalPosition = Vector3.Zero;
        Bg.Alpha = 0;
    }

    /// <summary>
    /// Removes the copies that Prepare has made; otherwise the next victory would be added to them.
    /// </summary>
    protected override void _submit_() => PveInfoPanel.Clear();

    protected override IEnumerator<Wait> Perform()
    {
        // Nobody waits for these moves, so the rows slide in while the title is still in its
        // delay. The row at place 2 starts after 0.2 seconds.
        foreach (var (row, place) in Rows)
            Move(row, row.LocalPosition with { X = 0 }, Beat, Beat * place);
        yield return Wait.For(DropTitle(TitleDelay));
        if (!HasSpoils)
        {
            yield return Wait.For(RaiseTitle());
            Bg.Alpha = 1;
            yield break;
        }

        // ToList starts all the bars at once. Without it, each bar would only start when the one
        // before had ended. Waiting for them in turn ends with the slowest.
        foreach (var gain in AllyHeros.Where(static row => row.Node.Active).Select(static row => row.startGainExpAnimation()).ToList())
            yield return Wait.For(gain);
        CloseRanks();
        yield return Wait.For(RaiseTitle());
        yield return Wait.For(PveInfoPanel.Reveal());
        yield return Wait.For(FadeIn(Bg, LastSeconds));
    }

    private static IEnumerable<(Node, int)> RowsOf(BattleResultHeroInfo[] side) =>
        side.Where(static row => row.Node.Active).Select(static (row, place) => (row.Node, place));

    private static Tween Move(Node node, Vector3 to, float seconds, float delay) => Tween.Move(node, to, seconds, local: true).After(delay).Ease(Easing.OutExpo);

    /// <summary>
    /// Heroes beyond the number of rows aren't shown, and rows without a hero are switched off.
    /// Position and scale are reset for each row because CloseRanks changes both.
    /// </summary>
    private static void Fill(BattleResultHeroInfo[] rows, IReadOnlyList<LocalHeroData> heroes, float outside, Action<BattleResultHeroInfo, LocalHeroData> show)
    {
        for (var i = 0; i < rows.Length; i++)
        {
            rows[i].Node.LocalPosition = new Vector3(outside, HERO_PHASE1_Y_START - HERO_PHASE1_Y_SPACE * i, 0);
            rows[i].Node.LocalScale = Vector3.One;
            if (rows[i].Node.Active = i < heroes.Count)
                show(rows[i], heroes[i]);
        }
    }

    /// <summary>
    /// Places 0, 1 and 2 end at heights 0, -112 and -224, at 1.2 times their size. The caller
    /// doesn't wait, so this overlaps with the rising title.
    /// </summary>
    private void CloseRanks()
    {
        foreach (var (row, place) in Rows)
        {
            Move(row, new Vector3(0, HERO_PHASE2_Y_START - HERO_PHASE2_Y_SPACE * place, 0), SHOW_PHASE2_HERO_MOVE_TIME, Beat * place);
            Tween.Scale(row, new Vector3(SHOW_PHASE2_HERO_SCALE_TO, SHOW_PHASE2_HERO_SCALE_TO, 1), SHOW_PHASE2_HERO_MOVE_TIME)
                .After(Beat * place).Ease(Easing.OutExpo);
        }
    }

    private Tween RaiseTitle()
    {
        var above = new Vector3(0, SHOW_PHASE2_BG_MOVE_Y_OFFSET, 0);
        Move(TitleBg.Node, above, SHOW_PHASE2_BG_MOVE_TIME, FadeSeconds);
        // Both moves have the same delay and length, so waiting for this one covers the background
        // too.
        return Move(TitleName.Node, above, SHOW_PHASE2_BG_MOVE_TIME, FadeSeconds);
    }
}
