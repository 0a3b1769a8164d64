namespace Hufu.SiegeField;

/// <summary>
/// A name with a bar that floats over an object on the field. If there is little space it moves aside, and it is hidden if the markers of the forces
/// leave no space at all.
/// </summary>
public abstract class FieldBar : FieldSign
{
    /// <summary>The visible part, which must be a widget.</summary>
    public Node Background;

    /// <summary>The point of the field above which it floats; null if there is none.</summary>
    protected abstract Vector3? Anchor { get; }

    /// <summary>Offsets of the positions to which it can move aside. The first is its normal position.</summary>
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
