using System.Globalization;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;

namespace Hufu.Pages.Court;

/// <summary>Shows what a lesson in one thing would bring, has it given, and plays how it went.</summary>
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

    /// <summary>While the bar fills.</summary>
    public Node EffectWuWeiSliderObj;

    /// <summary>For a new level, a crit and an insight.</summary>
    public Node EffectWuWeiUpObj;
    public Node EffectBaoJiObj;
    public Node EffectDunWuObj;

    private Lesson shown;
    private bool hasHeroChanged;

    /// <summary>From the tap until the bar has come to rest.</summary>
    public bool IsAnimating { get; private set; }

    public override void Hide()
    {
        StopTasks();
        IsAnimating = EffectWuWeiUpObj.Active = EffectBaoJiObj.Active = EffectDunWuObj.Active = false;
        ShowFilling(false);
        base.Hide();
    }

    /// <summary>By the student as he is now.</summary>
    protected abstract Lesson Reckon();

    /// <summary>Shows what is taught.</summary>
    protected abstract void ShowSubject();

    /// <summary>Sends the request; its reply goes to <see cref="Learnt"/> or <see cref="Refused"/>.</summary>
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

    /// <summary>The bar runs through once for each level that was gained. The student's new record may come before the reply or after it.</summary>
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
