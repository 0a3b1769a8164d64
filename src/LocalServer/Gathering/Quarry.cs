using Hufu.LocalServer.Teams;

namespace Hufu.LocalServer.Gathering;

/// <summary>What a resource point holds, and the troops that drain it.</summary>
internal sealed class Quarry(uint amount)
{
    private readonly List<Gatherer> gatherers = [];
    private uint counted;

    /// <summary>As of the last <see cref="Count"/>.</summary>
    public uint Left { get; private set; } = amount;

    /// <summary>In the order in which they came.</summary>
    public IReadOnlyList<Gatherer> Gatherers => gatherers;

    /// <summary>The moment at which a troop is full or nothing is left; 0 while nobody works.</summary>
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

    /// <summary>Brings the loads up to the present.</summary>
    public void Count(uint now)
    {
        if (gatherers.Count == 0)
            return;
        counted = now;
        foreach (var gatherer in gatherers)
            Left -= gatherer.Take(Left);
    }

    /// <summary>A troop that is there already keeps its place in the line.</summary>
    public void Put(Gatherer gatherer, uint now)
    {
        Count(now);
        counted = now;
        if (gatherers.FindIndex(known => known.Troop == gatherer.Troop) is >= 0 and var place)
            gatherers[place] = gatherer;
        else
            gatherers.Add(gatherer);
    }

    /// <summary>Takes a troop away; returns its load.</summary>
    public uint Remove(Troop troop, uint now)
    {
        Count(now);
        var load = gatherers.Find(gatherer => gatherer.Troop == troop)?.Load ?? 0;
        gatherers.RemoveAll(gatherer => gatherer.Troop == troop);
        return load;
    }

    /// <summary>Sends home the troops that are full.</summary>
    public void DismissFull(uint now)
    {
        Count(now);
        foreach (var full in gatherers.FindAll(gatherer => gatherer.End <= now))
            full.Troop.SendHome();
    }
}
