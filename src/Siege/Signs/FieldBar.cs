namespace Hufu.SiegeField;

/// <summary>A name with a bar that floats over a thing on the field. In a crowd it steps aside, and it hides where the markers of the forces leave no room.</summary>
public abstract class FieldBar : FieldSign
{
    /// <summary>What is seen of it; a widget.</summary>
    public Node Background;

    /// <summary>The point of the field over which it stands; null without one.</summary>
    protected abstract Vector3? Anchor { get; }

    /// <summary>Where it may step aside to, from its own place on.</summary>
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
