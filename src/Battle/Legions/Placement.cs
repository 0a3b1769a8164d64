using Hufu.Engine;

namespace Hufu.Battle;

/// <summary>Assigns the legions to the starting places of the battlefield. The player can move their own legions until the fight begins.</summary>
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

    /// <summary>The starting place of each of the player's legions, in the same order as the list of these legions.</summary>
    public IReadOnlyList<int> MyLegionsPositionIndex => own;

    public IReadOnlyList<int> OpponentLegionsPositionIndex => opponents;

    /// <summary>Returns the index of the player's legion on a place, or -1 if the place is free.</summary>
    public int GetLegionIndexOfPosition(int place) => Array.IndexOf(own, place);

    /// <summary>
    /// Returns the index of the starting place that is nearest to a point on the ground. Only the places on the player's side count.
    /// </summary>
    public int FindNearestPosition(Vector3 point) => fight.Field.OwnPlaces.Index().MinBy(place => place.Item.SqrTo(point)).Index;

    /// <summary>Drags one of the player's legions to a point. The legion still occupies its starting place until it is dropped.</summary>
    public void Drag(int legion, Vector3 position)
    {
        if (!isClosed)
            fight.Legions.MyLegions[legion].Carry(position.Flat());
    }

    /// <summary>Drops one of the player's legions on a starting place. If another legion stands there, both swap their places.</summary>
    /// <param name="place">Index of the place, or -1 to return the legion to its current place.</param>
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

    /// <summary>Ends the placement. A legion that is still being dragged returns to its place.</summary>
    internal void Close()
    {
        for (var i = 0; i < own.Length; i++)
        {
            if (fight.Legions.MyLegions[i].Position != fight.Field.Map.NearestWalkable(fight.Field.OwnPlaces[own[i]]))
                PlaceOwn(i, own[i]);
        }

        isClosed = true;
    }

    /// <summary>Makes the waiting soldiers play their ready animation from time to time.</summary>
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
