using System.Globalization;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;

namespace Hufu.Pages.Court;

/// <summary>
/// Base class for the panels in which a hero takes a lesson in an attribute or a skill. Shows the expected result, requests the lesson from the
/// server, and animates the actual result.
/// </summary>
public abstract class LessonPanel : StudyPanel
{
    private const int FillFrames = 15;
    private const float PauseSeconds = 0.3f;

    public Image HeroInfoIcon;
    public Label CurrentLevel;
    public Label NextLevel;
    public ProgressBar CurrentExp;
    public ProgressBar NextExp;
    public Label ExpValue;
    public Label CritValue;
    public Label InsightValue;
    public Button LearnButton;

    /// <summary>The effect shown while the bar fills.</summary>
    public Node EffectWuWeiSliderObj;

    /// <summary>
    /// Effect that is shown when the attribute or skill reaches a new level. There are two more effects for lucky lessons: <see
    /// cref="EffectBaoJiObj"/> if the student gets extra experience, and <see cref="EffectDunWuObj"/> if the student gets enough experience for the
    /// next level.
    /// </summary>
    public Node EffectWuWeiUpObj;
    public Node EffectBaoJiObj;
    public Node EffectDunWuObj;

    private Lesson shown;
    private bool hasHeroChanged;

    /// <summary>True from the start of a lesson until its result has been shown.</summary>
    public bool IsAnimating { get; private set; }

    public override void Hide()
    {
        StopTasks();
        IsAnimating = EffectWuWeiUpObj.Active = EffectBaoJiObj.Active = EffectDunWuObj.Active = false;
        ShowFilling(false);
        base.Hide();
    }

    /// <summary>Returns the student's current level and the expected result of the next lesson.</summary>
    protected abstract Lesson Reckon();

    /// <summary>Shows the attribute or skill that is taught.</summary>
    protected abstract void ShowSubject();

    /// <summary>Sends the request. Must call <see cref="Learnt"/> or <see cref="Refused"/> with the reply.</summary>
    protected abstract void Request();

    protected virtual void ShowFilling(bool isFilling) => EffectWuWeiSliderObj.Active = isFilling;

    protected override void OnWake()
    {
        base.OnWake();
        LearnButton.Click.Set(Learn);
    }

    protected override void Follow(Following on) => on.Hear(Player.OnHeroesChanged, () => hasHeroChanged = true);

    protected override void Refresh()
    {
        shown = Reckon();
        IsAnimating = false;
        ShowSubject();
        Util.SetHeroTexture(HeroInfoIcon, Page.Student!.BaseHeroData.Class);
        CurrentLevel.Text = Wording.Level(shown.Level);
        NextLevel.Text = Wording.Level(shown.Level + (shown.Need == null ? 0 : 1));
        CurrentExp.Value = shown.Share;
        NextExp.Value = shown.NextShare;
        ExpValue.Text = Wording.Beside($"{shown.Exp + shown.Gain}", $"{shown.Exp}+{shown.Gain}");
        CritValue.Text = Percent(shown.Crit);
        InsightValue.Text = Percent(shown.Insight);
    }

    protected override void Close()
    {
        if (!IsAnimating)
            Hide();
    }

    protected void Learnt(bool isCrit, bool isInsight)
    {
        if (!IsAnimating)
            return;
        Replay(EffectBaoJiObj, isCrit);
        Replay(EffectDunWuObj, isInsight);
        StartTask(ShowResult());
    }

    protected void Refused() => IsAnimating = false;

    private static string Percent(float chance) => chance.ToString("0.##", CultureInfo.InvariantCulture) + "%";

    private static void Replay(Node effect, bool isDue)
    {
        effect.Active = false;
        effect.Active = isDue;
    }

    private void Learn()
    {
        if (IsAnimating)
            return;
        if (Page.Host.BusySeconds > 0)
        {
            MenuHelper.ShowMessageBoxPage(Util._T("LOC_UI_LEARN_HERO_CLASS_CD"));
        }
        else if (Page.Student is not { CdTime: < 1 })
        {
            MenuHelper.ShowMessageBoxPage(Util._T("LOC_UI_LEARN_HERO_CD"));
        }
        else
        {
            IsAnimating = true;
            hasHeroChanged = false;
            Request();
        }
    }

    /// <summary>Waits for the student's new data, then shows how much the student has learned. The bar fills once for each new level.</summary>
    private IEnumerator<Wait> ShowResult()
    {
        yield return Wait.Until(() => hasHeroChanged);
        var before = shown;
        var after = Reckon();
        var way = after.Share + (after.Level - before.Level) - before.Share;
        if (way > 0)
        {
            ShowFilling(true);
            for (var frame = 1; frame <= FillFrames; frame++)
            {
                CurrentExp.Value = frame == FillFrames ? after.Share : (before.Share + way * frame / FillFrames) % 1;
                yield return Wait.Frame;
            }

            yield return Wait.RealSeconds(PauseSeconds);
        }

        ShowFilling(false);
        Replay(EffectWuWeiUpObj, after.Level > before.Level);
        Refresh();
    }
}
