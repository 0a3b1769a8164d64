using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Pages.Battle;

/// <summary>
/// Base class of the victory page and the defeat page. The title drops in, and the rest appears step by step. Closing the page leads back to the
/// world.
/// </summary>
public abstract class BattleResultPage : PopupPage
{
    protected const float FadeSeconds = 0.2f;

    /// <summary>Delay in seconds between elements of a row that appear one after another.</summary>
    protected const float Beat = 0.1f;

    private const float DropSeconds = 0.5f;
    private const float DropScale = 3;

    public Widget TitleBg;
    public Widget TitleName;

    protected abstract bool IsWin { get; }

    protected static Tween FadeIn(Widget widget, float seconds, float delay = 0) => Tween.Fade(widget, 1, seconds).After(delay).Ease(Easing.OutExpo);

    protected override void _init_() => setCustomTransition(TRANSITION_SHOW, ended => StartTask(Play(ended)));

    protected override void _prepare_() => TitleBg.Alpha = TitleName.Alpha = 0;

    /// <summary>Plays the opening animation. The player can't close the page until the animation has ended.</summary>
    protected abstract IEnumerator<Wait> Perform();

    protected Tween DropTitle(float delay = 0)
    {
        FadeIn(TitleBg, FadeSeconds, delay);
        TitleName.Node.LocalScale = new Vector3(DropScale, DropScale, 1);
        return Tween.Scale(TitleName.Node, Vector3.One, DropSeconds).After(delay + Beat).Ease(Easing.InQuad).OnStart(() => TitleName.Alpha = 1);
    }

    protected override void Leave()
    {
        if (PageStatus == Status.SHOW)
            MenuManager.Instance.hidePage(PageName, _ => GamePlay.BackToWorld(IsWin));
    }

    private IEnumerator<Wait> Play(Action ended)
    {
        yield return Wait.For(Perform());
        ended();
    }
}
