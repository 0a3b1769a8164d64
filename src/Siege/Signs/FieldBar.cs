namespace Hufu.SiegeField;

/// <summary>
/// Base class of signs with a name and a bar, such as those above buildings. If there isn't enough space in its normal position, the sign moves
/// aside. If there is no space at all, it is hidden.
/// </summary>
public abstract class FieldBar : FieldSign
{
    /// <summary>Parent of all visible parts of the sign. This node must have a widget.</summary>
    public Node Background;

    /// <summary>The point on the field above which the sign is shown; null to hide the sign.</summary>
    protected abstract Vector3? Anchor { get; }

    /// <summary>Possible positions of the sign, relative to <see cref="Anchor"/> on the screen. The first one is the normal position.</summary>
    protected abstract Vector2[] Ways { get; }

    protected override int Seats => Ways.Length;

    protected override Vector2 WayTo(int seat) => Ways[seat];

    protected override Vector2? FindWish()
    {
        if (Anchor is not { } anchor || WorldWarSceneController.Instance is not { IsLoadingDone: true } field)
            return null;
        var place = field.CameraController.MainCamera.ToInterface(anchor);
        return place.Z > 0 && Screen.Shows(place.AsVector2()) ? place.AsVector2() : null;
    }

    protected override void Stand(Vector2 place, int seat, float alpha)
    {
        Background.Active = alpha > 0;
        Background.Get<Widget>()!.Alpha = alpha;
        Background.LocalPosition = new Vector3(place, 0);
    }
}
