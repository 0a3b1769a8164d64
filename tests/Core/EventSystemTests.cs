/*
 * Checks the order and lifetime of listeners on an event bus. Each test registers listeners under
 * the key 7, emits events, and compares the texts that the listeners append to a shared list.
 * xUnit creates a new instance for each test, so the bus and the list start empty.
 */
using Hufu.Game.Core;

namespace Hufu.Core.Tests;

public sealed class EventSystemTests
{
    private readonly EventSystem bus = new();
    private readonly List<string> seen = [];

    [Fact]
    public void The_latest_listener_is_called_first_and_a_listener_added_with_once_only_once()
    {
        void A(object? data) => seen.Add($"A{data}");
        void B(object? data) => seen.Add($"B{data}");
        bus.on(7, A);
        bus.on(7, A);
        // The repeated on adds nothing, but once adds a second entry, so A runs twice for 1 and
        // once for 2.
        bus.once(7, A);
        bus.on(7, B);
        bus.emit(7, 1);
        bus.emit(7, 2);
        Assert.Equal(["B1", "A1", "A1", "B2", "A2"], seen);
        bus.removeListener(7, A);
        bus.removeListener(7, B);
        Assert.False(bus.has(7));
    }

    [Fact]
    public void Listeners_added_or_removed_during_an_event_take_effect_after_it()
    {
        void Late(object? data) => seen.Add($"late{data}");
        void Leaving(object? data) => seen.Add($"leaving{data}");
        bus.on(7, Leaving);
        bus.once(7, data =>
        {
            bus.on(7, Late);
            bus.removeListener(7, Leaving);
            // This nested event still reaches Leaving and not Late, because the outer event has
            // not ended. The exception thrown afterwards must not keep Leaving from being called.
            if (data is 1)
                bus.emit(7, 2);
            throw new InvalidOperationException("a listener fails");
        });
        bus.emit(7, 1);
        Assert.Equal(["leaving2", "leaving1"], seen);
        bus.emit(7, 3);
        Assert.Equal("late3", seen[^1]);
        Assert.Equal(3, seen.Count);
    }
}
