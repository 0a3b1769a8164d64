namespace Hufu.SiegeField;

/// <summary>
/// The background of a page that covers the field. A drag on it moves the view or draws a route, as on the field itself. Only taps are meant for the
/// page.
/// </summary>
public sealed class FieldGround : Component
{
    public Action? Tapped { get; set; }

    protected override void OnWake() => Events.Of(Node).Click.Set(() =>
    {
        if (!WorldWarSceneController.Instance!.IsTouchSpent)
            Tapped?.Invoke();
    });
}
