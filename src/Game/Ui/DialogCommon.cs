namespace Hufu.Game.Ui;

/// <summary>A simple dialog inside a page. Each of its buttons closes the dialog and passes the button's index to the caller.</summary>
public class DialogCommon : MenuPanel
{
    public ControlButton[] Buttons;

    private bool isTransitionHide = true;
    private Action<int, object?>? closed;

    /// <summary>Data that the caller receives together with the index of the pressed button.</summary>
    public virtual object? ResultData => null;

    public void popup(ActionResult? cb, Action<int, object?>? closeCB, bool isTransitionShow = true, bool isTransitionHide = true) =>
        show(result =>
        {
            if (result == ActionResultType.SUCCESS)
            {
                this.isTransitionHide = isTransitionHide;
                closed = closeCB;
            }

            cb?.Invoke(result);
        }, isTransitionShow, null);

    protected override void _init_()
    {
        setAnimationTransition(TRANSITION_HIDE, "@CommonDialog#show");
        for (var i = 0; i < Buttons.Length; i++)
        {
            var place = i;
            Buttons[i].onClick += () => hide(_ => closed?.Invoke(place, ResultData), isTransitionHide);
        }
    }
}
