/*
 * Plays a progress bar of fixed length that measures no real work: for a quest, the server's reply
 * is already in Task when the page opens. _prepare_ resets the counters, _showEnd plays the
 * opening talk if one is due, and InitPanel then sets the scene and lets OnUpdate count. The last
 * tick calls CompleteConstruct, which leads on to what follows.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Quests;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Quests;

/// <summary>A short animation of the heroes at work, shown before the result.</summary>
public sealed class CityConstructProcessUI : MenuPanel
{
    /// <summary>The work advances by one tick in each frame, but not more often than this.</summary>
    private const float SecondsPerTick = 0.01f;

    /// <summary>
    /// At 0.01 seconds or more per tick, the animation lasts at least 1.01 seconds. At 60 frames
    /// per second, it takes about 1.7.
    /// </summary>
    private const int Ticks = 101;
    private const int TicksPerDot = 11;
    private const int MostDots = 6;

    public Node Stage;
    public Image TextureBg;

    /// <summary>Picture of the building; hidden for adventures.</summary>
    public Image Background;

    public Label DescLabel;
    public ProgressBar ExcuteProgress;

    /// <summary>One animation for each <see cref="Workplace"/>, and a last one for adventures.</summary>
    public Node[] SpriteAnimations;

    private string[] titles = [];
    private float sinceTick;
    private int ticks;
    /// <summary>
    /// Guards titles as well: OnUpdate divides by its length, which is zero until InitPanel has
    /// run.
    /// </summary>
    private bool isBegin;

    private MenuHelper.QuestResultDataWrapper Task => InitialData as MenuHelper.QuestResultDataWrapper ?? new();

    private LocalQuestData? Quest => Task.IsAdv ? null : Player.GetQuestByUid((long)(Task.Message?.QuestId ?? 0));

    /// <summary>Ignores the back key, because the work can't be interrupted.</summary>
    public override bool tryBack() => true;

    protected override void _prepare_()
    {
        sinceTick = 0;
        ticks = 0;
        isBegin = false;
        ExcuteProgress.Value = 0;
        Stage.Active = false;
    }

    protected override void _showEnd() => CallLater(0, () =>
    {
        // If the quest data or the talks are missing, the comparison with null is false and the
        // work starts at once.
        if (Quest is { } quest && quest.QuestData?.Dialog < quest.TalksAt(QuestDialogType.Start)?.Length)
            quest.Talk(QuestDialogType.Start, InitPanel);
        else
            InitPanel();
    });

    protected override void OnUpdate()
    {
        if (!isBegin)
            return;
        sinceTick += Time.RealDelta;
        if (sinceTick < SecondsPerTick)
            return;
        // Time beyond the limit is dropped, not carried over, so slow frames make the animation
        // longer.
        sinceTick = 0;
        ticks++;
        // Ticks 1 to 10 show no dots, 11 to 21 one dot, and 66 to 76 six. Tick 77 starts again
        // without dots.
        DescLabel.Text = titles[ticks / TicksPerDot % titles.Length];
        ExcuteProgress.Value = (float)ticks / Ticks;
        if (ticks == Ticks)
            CompleteConstruct();
    }

    private void InitPanel()
    {
        var place = Workplace.Of(Quest);
        // Adventures use the index just after the last workplace. A quest without a workplace gets
        // -1, which matches no animation, so all are hidden.
        var scene = Task.IsAdv ? Workplace.All.Length : Array.IndexOf(Workplace.All, place);
        var doing = Task.IsAdv ? "LOC_UI_CITYCONSTRUCTPROCESSUI_ADV_GOVING" : place?.Doing;
        var title = doing == null ? "" : Util._T(doing);
        foreach (var (index, animation) in SpriteAnimations.Index())
            animation.Active = index == scene;
        titles = [.. Enumerable.Range(0, MostDots + 1).Select(dots => title + new string('.', dots))];
        DescLabel.Text = title;
        TextureBg.Texture = ResourceManager.getPaintBackground(Quest?.GetProcessBackgroundPaint() ?? PaintBG.ON_THE_ROAD);
        Background.Node.Active = Task.IsAdv;
        if (Task.IsAdv)
            Background.Texture = ResourceManager.getPaintBackground(Task.TextureBg);
        if (place != null)
            Audio.Play(place.Sound);
        Stage.Active = isBegin = true;
    }

    private void CompleteConstruct()
    {
        // Stops the counting first, so that a further frame can't complete the work twice.
        isBegin = false;
        MenuManager.Instance.hidePage(PageName);
        if (Task.IsAdv)
            MenuManager.Instance.sendEvent(Const.UIEvents.CLOSE_CITY_CONSTRUCT_PROCESS_UI);
        else
            MenuManager.Instance.showPage(Const.Menu.PAGE_QUEST_RESULT, Task);
    }
}
