namespace Hufu.SiegeField;

/// <summary>The ground of a page that lies over the field: a drag looks around and a tap orders the selected force or shows what was tapped, as on the field itself.</summary>
public sealed class FieldGround : Component
{
    /// <summary>What a tap does beside the field, or on what is shown already.</summary>
    public Action? Missed { get; set; }

    protected override void OnWake() => Events.Of(Node).Click.Set(() =>
    {
        if (!WorldWarSceneController.Instance!.CommandByTouch())
            Missed?.Invoke();
    });
}
