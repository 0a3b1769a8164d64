using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Game.Ui;

/// <summary>
/// Covers the screen with clouds while the game changes from one place to another. Call <see cref="Hide"/> when the new place is ready.
/// </summary>
public sealed class UILoadingCloud : GoSingleton<UILoadingCloud>
{
    /// <summary>Blocks touches while the clouds are visible.</summary>
    public Node Mask;

    /// <summary>The node that shows the clouds and has their animation clips.</summary>
    public Node AnimationController;

    private bool isClosed;

    /// <summary>Covers the screen with clouds, and then calls <paramref name="callback"/>.</summary>
    /// <param name="isShow">Whether the main screen shows the player's next goal after the clouds have gone.</param>
    public void Show(Action? callback, bool isShow)
    {
        if (isClosed)
            callback?.Invoke();
        else
            StartTask(Close(callback, isShow));
    }

    public void Hide(Action? callback)
    {
        if (isClosed)
            StartTask(Open(callback));
        else
            callback?.Invoke();
    }

    private IEnumerator<Wait> Close(Action? callback, bool isShow)
    {
        isClosed = true;
        Mask.Active = true;
        AnimationController.Active = true;
        Audio.Play(Const.SoundEffect.CLOUD_SHOW);
        yield return Wait.For(Play("CloudShow"));
        yield return Wait.For(StartTask(MemoryStrategy.TryReleaseMemory()));
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_MAIN_UI_TASK_SHOW, new Const.SubBuildingEnterArgs(isShow));
        callback?.Invoke();
    }

    private IEnumerator<Wait> Open(Action? callback)
    {
        isClosed = false;
        yield return Wait.For(Play("CloudHide"));
        Mask.Active = isClosed;
        AnimationController.Active = isClosed;
        callback?.Invoke();
    }

    private GameTask Play(string clip)
    {
        return StartTask(Run());

        IEnumerator<Wait> Run()
        {
            var isOver = false;
            if (!UIAnimationController.Get(AnimationController).play(clip, () => isOver = true))
                yield break;
            while (!isOver)
                yield return Wait.Frame;
        }
    }
}
