/*
 * Follows a pool of adventures through its life: init, the server's list and a change of status, a
 * long step of time with update, and at the end clear and release.
 */
using Hufu.Engine;
using Hufu.Game.State;
using Hufu.Heroes.Tests;
using NetMsg;

namespace Hufu.State.Tests;

/// <summary>Tests the first generation of adventures, which only older servers send.</summary>
public sealed class OlderAdventureTests : HeroTest
{
    private const uint Gift = 1, Bandits = 2, Grain = 3;

    [Fact]
    public void Events_ripen_and_leave_and_tries_come_back()
    {
        Enter();
        var pool = new AdvantureData();
        pool.init();
        AdvantureEvent[] told =
        [
            new() { Id = 1, Type = Gift }, new() { Id = 2, Type = Gift, Time = 60 }, new() { Id = 3, Type = Bandits, Time = 60 },
            new() { Id = 4, Type = Grain, Time = 9000 }, new() { Id = 5, Type = Bandits, Time = 9000 }, new() { Id = 6 },
        ];
        Push(MessageId.ReqAdvantureInfo, new AdvantureInfoAck { Times = 1, TimesMax = 5, NextTime = 100, Events = { told } }, () => pool.AdvantureMaxTimes == 5);
        // Six events were told, but the one without a type isn't kept. Event 1 has no time left
        // and is done at once.
        Assert.Equal((5, AdvantureEventStatus.Done, AdvantureEventStatus.InProgress), (pool.Events.Count(), pool.evt(1)!.Status, pool.evt(2)!.Status));
        Push(MessageId.AdvantureEventStatusChange, new AdvantureEventStatusChange { AdvEventId = 5, AdvEventStatus = AdvantureEventStatus.Invalid }, () => pool.evt(5) == null);

        Frame.Step(2000);
        pool.update();
        Assert.Equal([(1, AdvantureEventStatus.Done), (2, AdvantureEventStatus.Done)], pool.Events.Select(held => (held.Id, held.Status)));
        // The first try comes back after 100 and the second also falls within the 2000, so 1
        // becomes 3. The timer already counts towards the next one.
        Assert.InRange(pool.AdvantureRecoverTimer, 1600, 1700);
        Assert.Equal(3, pool.AdvantureTimes);
        pool.clear();
        Assert.Equal((0, 0, 0f), (pool.Events.Count(), pool.AdvantureTimes, pool.AdvantureRecoverTimer));
        pool.release();
    }
}
