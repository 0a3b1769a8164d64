namespace Hufu.SiegeField;

/// <summary>The ground of a page that lies over the field: a drag looks around or paints a route as on the field itself, and only a tap is for the page.</summary>
public sealed class FieldGround : Component
{
    public Action? Tapped { get; set; }

    protected override void OnWake() => Events.Of(Node).Click.Set(() =>
    {
        if (!WorldWarSceneController.Instance!.IsTouchSpent)
            Tapped?.Invoke();
    });
}
