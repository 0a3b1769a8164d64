using Hufu.Engine;

namespace Hufu.Battle;

/// <summary>Which legion stands on which of the field's places. Until the fight begins the player can move his own.</summary>
public sealed class Placement
{
    private const float ShortestReadyTime = 10;
    private const float LongestReadyTime = 20;

    private readonly Fight fight;
    private readonly int[] own;
    private readonly int[] opponents;
    private float readyTime;
    private bool isClosed;

    internal Placement(Fight fight, IReadOnlyList<int> positions, IReadOnlyList<int> opponentPositions)
    {
        this.fight = fight;
        own = PlaceAll(fight.Legions.MyLegions, positions, fight.Field.OwnPlaces, "My Legions has invalid position!");
        opponents = PlaceAll(fight.Legions.OpponentLegions, opponentPositions, fight.Field.EnemyPlaces, "Opponent Legions has invalid position!");
    }

    /// <summary>The place of each own legion, in their order.</summary>
    public IReadOnlyList<int> MyLegionsPositionIndex => own;

    public IReadOnlyList<int> OpponentLegionsPositionIndex => opponents;

    /// <summary>The own legion on a place; -1 when it is free.</summary>
    public int GetLegionIndexOfPosition(int place) => Array.IndexOf(own, place);

    /// <summary>The own place nearest to a point of the ground.</summary>
    public int FindNearestPosition(Vector3 point) => fight.Field.OwnPlaces.Index().MinBy(place => place.Item.SqrTo(point)).Index;

    /// <summary>Carries an own legion to a point; it keeps its place until it is dropped.</summary>
    public void Drag(int legion, Vector3 position)
    {
        if (!isClosed)
            fight.Legions.MyLegions[legion].Carry(position.Flat());
    }

    /// <summary>Sets an own legion down on a place, or with -1 on its former one. Whoever stood there changes places with it.</summary>
    public void Drop(int legion, int place)
    {
        if (isClosed)
            return;
        if ((uint)place < fight.Field.OwnPlaces.Count)
        {
            if (GetLegionIndexOfPosition(place) is >= 0 and var other && other != legion)
                PlaceOwn(other, own[legion]);
            own[legion] = place;
        }

        PlaceOwn(legion, own[legion]);
    }

    /// <summary>From now on everybody stays; a legion that is still being carried goes back.</summary>
    internal void Close()
    {
        for (var i = 0; i < own.Length; i++)
        {
            if (fight.Legions.MyLegions[i].Position != fight.Field.Map.NearestWalkable(fight.Field.OwnPlaces[own[i]]))
                PlaceOwn(i, own[i]);
        }

        isClosed = true;
    }

    /// <summary>Now and then the waiting men show that they are ready.</summary>
    internal void Update()
    {
        if (fight.State != GameState.GAME_STATE_FORMATION || (readyTime -= Fight.StepSeconds) > 0)
            return;
        readyTime = fight.LooksRandom.Range(ShortestReadyTime, LongestReadyTime);
        foreach (var legion in fight.Legions.MyLegions)
        {
            foreach (var fighter in legion.Soldiers)
                fighter.ResetReadyTime();
        }
    }

    private void PlaceOwn(int index, int place)
    {
        own[index] = place;
        var legion = fight.Legions.MyLegions[index];
        legion.SetInitialPosition(fight.Field.OwnPlaces[place], fight.Field.ForwardDirection);
        legion.State = LegionState.LEGION_STATE_PATROL;
        legion.TargetLegion = null;
    }

    private int[] PlaceAll(List<LegionControllerBase> legions, IReadOnlyList<int> wanted, IReadOnlyList<Vector3> places, string complaint)
    {
        var isValid = wanted.Count >= legions.Count && wanted.All(place => (uint)place < places.Count);
        if (!isValid && wanted.Count > 0)
            Log.Error(complaint);
        var taken = new int[legions.Count];
        for (var i = 0; i < taken.Length; i++)
        {
            taken[i] = isValid ? wanted[i] : i % places.Count;
            legions[i].SetInitialPosition(places[taken[i]], fight.Field.ForwardOf(legions[i].Camp));
        }

        return taken;
    }
}
