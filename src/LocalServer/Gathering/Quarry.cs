using Hufu.LocalServer.Teams;

namespace Hufu.LocalServer.Gathering;

/// <summary>The resources that are left at a resource point, and the troops that gather them.</summary>
internal sealed class Quarry(uint amount)
{
    private readonly List<Gatherer> gatherers = [];
    private uint counted;

    /// <summary>Amount of resources that is left. Call <see cref="Count"/> to update it.</summary>
    public uint Left { get; private set; } = amount;

    /// <summary>The gathering troops in order of arrival.</summary>
    public IReadOnlyList<Gatherer> Gatherers => gatherers;

    /// <summary>Time at which the next troop finishes gathering. 0 if no troop is gathering.</summary>
    public uint Due
    {
        get
        {
            if (gatherers.Count == 0)
                return 0;
            var full = gatherers.Min(gatherer => gatherer.End);
            var speed = gatherers.Sum(gatherer => gatherer.Speed);
            return speed > 0 ? (uint)Math.Min(full, counted + Math.Max(1, Math.Ceiling(Left / speed))) : full;
        }
    }

    /// <summary>Calculates how much each troop has gathered here until the given time, and how much is left.</summary>
    public void Count(uint now)
    {
        if (gatherers.Count == 0)
            return;
        counted = now;
        foreach (var gatherer in gatherers)
            Left -= gatherer.Take(Left);
    }

    /// <summary>Adds a troop. If the troop is already gathering here, updates its data and keeps its place in the order.</summary>
    public void Put(Gatherer gatherer, uint now)
    {
        Count(now);
        counted = now;
        if (gatherers.FindIndex(known => known.Troop == gatherer.Troop) is >= 0 and var place)
            gatherers[place] = gatherer;
        else
            gatherers.Add(gatherer);
    }

    /// <summary>Removes a troop and returns its load.</summary>
    public uint Remove(Troop troop, uint now)
    {
        Count(now);
        var load = gatherers.Find(gatherer => gatherer.Troop == troop)?.Load ?? 0;
        gatherers.RemoveAll(gatherer => gatherer.Troop == troop);
        return load;
    }

    /// <summary>Sends home the troops that can't carry any more resources.</summary>
    public void DismissFull(uint now)
    {
        Count(now);
        foreach (var full in gatherers.FindAll(gatherer => gatherer.End <= now))
            full.Troop.SendHome();
    }
}
