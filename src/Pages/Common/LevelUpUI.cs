/*
 * Plays an effect with the old and new level while one row for each value from LevelUpInfo slides
 * in. The rows are cloned once in _init_ and reused; _prepare_ hides them and resets the effect.
 * _showEnd asks for the current stage and hands its limit to Celebrate, which blocks input for a
 * moment and starts ShowRows beside it. _submit_ stops both tasks.
 */
using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Game.World;

namespace Hufu.Pages.Common;

/// <summary>Celebrates the player's new level and lists what it brings. After it closes, newly unlocked features are presented.</summary>
public sealed class LevelUpUI : PopupPage
{
    private const float BlockedSeconds = 2.5f;
    private const int HeroLevelRight = 3;
    private const int SlideRows = 3;

    public Node Collider;
    public Image PlayerPaint;
    public Node SfxParent;
    public Node InfoTemplate;
    public Node InfoRoot;

    /// <summary>Explains how to continue. Shown once the page can be closed.</summary>
    public Node Hint;

    private readonly List<Node> rows = [];
    private Node sfx;
    private SfxNumberUpdate numbers;

    public int MAX_INFO_NUM { get; set; }

    /// <summary>Number of rows visible at the same time. Earlier rows move up to make room for later ones.</summary>
    public int MAX_SHOW_NUM { get; set; }

    public int INFO_HIGHT { get; set; }

    /// <summary>Seconds that a row takes to slide in.</summary>
    public float SHOW_TIME { get; set; }

    /// <summary>Splits a number into its hundreds, tens and units digits. Leading zeros become -1, which shows nothing.</summary>
    public static void SetNum(int num, int[] arr)
    {
        // Each digit is tested against the whole number, so inner zeros stay: 105 gives 1, 0, 5
        // and 40 gives -1, 4, 0. Zero gives -1 three times, and 1234 loses its thousands and gives
        // 2, 3, 4.
        arr[0] = num >= 100 ? num / 100 % 10 : -1;
        arr[1] = num >= 10 ? num / 10 % 10 : -1;
        arr[2] = num >= 1 ? num % 10 : -1;
    }

    protected override void _init_()
    {
        LeaveBy(Collider);
        sfx = WorldUISfxHelper.CreateUISfx(WorldUISfxHelper.UI_SFX_LEVLEUP_HERO, SfxParent)!.Node;
        numbers = sfx.GetInChildren<SfxNumberUpdate>(includeInactive: true)!;
        for (var i = 0; i < MAX_INFO_NUM; i++)
            rows.Add(InfoTemplate.Clone(InfoRoot));
    }

    protected override void _prepare_()
    {
        PlayerPaint.Texture = ResourceManager.getPlayerPaint(Player.PlayerIcon);
        Player.PlayerLevelUped = false;
        rows.ForEach(static row => row.Active = false);
        SetNum(Player.PlayerLevel - 1, numbers.NumBefore);
        SetNum(Player.PlayerLevel, numbers.NumCurrent);
        sfx.Active = numbers.Arrow.Active = Hint.Active = false;
        numbers.isStart = true;
    }

    protected override void _showEnd() => TheWorldTrendHelper.GetCurrentStage(stage =>
    {
        // The stage arrives through a callback, and by then the page may be closed or destroyed.
        if (!IsDestroyed && IsShowed)
            StartTask(Celebrate(TheWorldTrendHelper.GetCurrentStageMaxValueByType(Player.ForceId, stage, HeroLevelRight)));
    });

    protected override void _submit_()
    {
        // The page may close before Celebrate has reached its own enableInput, and a stopped task
        // never gets there. Without the call below, input would stay blocked.
        StopTasks();
        enableInput();
        MenuManager.Existing?.sendEvent(Const.UIEvents.EVENT_SHOW_FUNC_OPEN);
    }

    protected override void Leave()
    {
        base.Leave();
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_CLOSE_LEVEL_UP_PAGE);
    }

    private IEnumerator<Wait> Celebrate(int worldLimit)
    {
        disableInput();
        sfx.Active = true;
        Audio.Play("LevelUp");
        // Take keeps the index in ShowRows within the cloned rows; further values are dropped.
        StartTask(ShowRows([.. LevelUpInfo.Of(Player, worldLimit).Take(rows.Count)]));
        yield return Wait.RealSeconds(BlockedSeconds);
        enableInput();
        Hint.Active = true;
    }

    private IEnumerator<Wait> ShowRows(List<LevelUpInfo> infos)
    {
        for (var i = 0; i < infos.Count; i++)
        {
            var row = rows[i];
            var info = infos[i];
            row.Find("Label")!.Get<Label>()!.Text = Util._T(info.Title);
            row.Find("PreValue")!.Get<Label>()!.Text = $"{info.PreValue}";
            row.Find("NewValue")!.Get<Label>()!.Text = $"{info.CurValue}";
            var gone = Math.Max(0, i + 1 - MAX_SHOW_NUM);
            row.LocalPosition = PlaceOf(i - gone + SlideRows);
            row.Active = true;
            row.Get<Widget>()!.Alpha = 0;
            Tween.Fade(row.Get<Widget>()!, 1, SHOW_TIME).InRealTime();
            for (var k = 0; k <= i; k++)
                Tween.Move(rows[k], PlaceOf(k - gone), SHOW_TIME, local: true).Ease(Easing.InOutQuad).InRealTime();
            yield return Wait.RealSeconds(SHOW_TIME);
        }
    }

    private Vector3 PlaceOf(int line) => new(0, -line * INFO_HIGHT, 0);
}
