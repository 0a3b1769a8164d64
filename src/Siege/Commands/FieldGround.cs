namespace Hufu.SiegeField;

/// <summary>
/// The transparent background of a page in front of the field. It passes swipes on to the field, where they move the camera or draw a route. Taps
/// call <see cref="Tapped"/>.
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
