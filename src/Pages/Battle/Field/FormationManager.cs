using System.Numerics;
using Hufu.Battle;
using Hufu.Engine;

namespace Hufu.Pages.Battle;

/// <summary>Lets the player drag legions to other positions while the formation page is shown.</summary>
public sealed class FormationManager : Component
{
    private const int None = -1;

    private GamePlay battle;
    private int carried = None;
    private int finger;

    /// <summary>Offset from the touched point on the ground to the center of the legion.</summary>
    private Vector3 grip;

    /// <summary>
    /// Raised when the player points at one of their legions or starts to drag it. The argument is this legion. When the player stops, the event is
    /// raised again with null.
    /// </summary>
    public event Action<LegionControllerBase?>? Weighing;

    /// <summary>Index of the legion that the player is dragging or pointing at.</summary>
    private int Weighed
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Weighing?.Invoke(value == None ? null : battle.Fight.Legions.MyLegions[value]);
        }
    } = None;

    public void Init(GamePlay root) => battle = root;

    protected override void OnEnable()
    {
        Gestures.World.TouchStart += UpdatePressPosition;
        Gestures.World.TouchDown += UpdateDragginPosition;
        Gestures.World.TouchUp += Release;
    }

    protected override void OnDisable()
    {
        Gestures.World.TouchStart -= UpdatePressPosition;
        Gestures.World.TouchDown -= UpdateDragginPosition;
        Gestures.World.TouchUp -= Release;
        if (battle.Stage.Alive() == null)
            return;
        if (carried != None)
            Drop(None);
        Weighed = None;
    }

    protected override void OnUpdate() => Weighed = carried == None ? FindPointedAt() : carried;

    private int FindPointedAt() =>
        UiInput.Hovered == null && UiInput.Mouse is { } mouse && battle.Stage.Places.PlaceAt(mouse) is >= 0 and var place
            ? battle.Fight.Placement.GetLegionIndexOfPosition(place)
            : None;

    private void UpdatePressPosition(Gesture touch)
    {
        var places = battle.Stage.Places;
        if (carried != None || places.PlaceAt(touch.Position) is not (>= 0 and var place) || places.GroundAt(touch.Position) is not { } ground)
            return;
        carried = battle.Fight.Placement.GetLegionIndexOfPosition(place);
        finger = touch.Finger;
        grip = battle.Fight.Field.OwnPlaces[place] - ground;
        if (carried != None)
            battle.Fight.Legions.MyLegions[carried].Sounds.PlayFormationSelectedSound();
    }

    private void UpdateDragginPosition(Gesture touch)
    {
        if (carried == None || touch.Finger != finger || battle.Stage.Places.GroundAt(touch.Position) is not { } ground)
            return;
        battle.Fight.Placement.Drag(carried, ground + grip);
        battle.Stage.Places.ShowDropMarker(GetNearestPositionIndex(touch.Position));
    }

    private void Release(Gesture touch)
    {
        if (carried != None && touch.Finger == finger)
            Drop(GetNearestPositionIndex(touch.Position));
    }

    private void Drop(int place)
    {
        battle.Stage.Places.HideDropMarker();
        battle.Fight.Placement.Drop(carried, place);
        carried = None;
    }

    private int GetNearestPositionIndex(Vector2 point)
    {
        var places = battle.Stage.Places;
        if (places.PlaceAt(point) is >= 0 and var place)
            return place;
        return places.GroundAt(point) is { } ground ? battle.Fight.Placement.FindNearestPosition(ground) : None;
    }
}
