/*
 * Plays the effects of the content frame by frame and checks that they show particles, stop in
 * time, restart, come from the pool and fly to a target. One node stands for the world and
 * another, with a Panel, for a page; both are destroyed after each test. Time is driven only by
 * Frame.Step in steps of 1/30 s.
 */
using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Tests.Ui;

public sealed class NamedEffectTests : IDisposable
{
    private const double Step = 1 / 30.0;

    private readonly Node world = new("world");
    private readonly Node page = new("page");

    public NamedEffectTests()
    {
        GameContent.Load();
        // An effect made for this page has to take over this depth, which a test below compares.
        page.Add<Panel>().Depth = 7;
    }

    public void Dispose()
    {
        world.DestroyNow();
        page.DestroyNow();
        // The time scale is static, and a test here sets it to 0. Without this line, later tests
        // would stand still.
        Time.Scale = 1;
    }

    /// <summary>
    /// Joins the names in the content with the paths that the code holds as constants, so a
    /// constant without an effect fails as missing. All public fields of WorldUISfxHelper must be
    /// string constants for this to work.
    /// </summary>
    [Fact]
    public void Every_effect_of_the_content_shows_something_and_keeps_its_length()
    {
        var paths = typeof(WorldUISfxHelper).GetFields().Select(static field => (string)field.GetRawConstantValue()!);
        foreach (var name in Effects.Names.Union(paths))
        {
            var effect = Effects.Make(name, world);
            Assert.True(effect != null, $"{name} is missing.");
            // An effect with more children than particle layers has something else to show and
            // counts as seen from the start. Others need a particle in at least one frame.
            var isSeen = effect.Node.Children.Count > effect.Layers.Count;
            // A negative length means that the effect has no end: it runs for 3 s and must still
            // be playing. One that lasts 1 s runs for 1.25 s and must have stopped.
            var seconds = effect.Length < 0 ? 3 : effect.Length + 0.25;
            for (var time = 0.0; time < seconds; time += Step)
            {
                Frame.Step(Step);
                isSeen |= effect.Layers.Any(static layer => layer.Particles.Length > 0);
            }

            Assert.True(isSeen, $"{name} shows nothing.");
            Assert.True(effect.IsPlaying == effect.Length < 0, $"{name} does not keep its length.");
            effect.Node.DestroyNow();
        }
    }

    /// <summary>
    /// With the time scale at 0, a page's effect still has to run to its end and switch its node
    /// off. Activating the node again starts it anew. An unknown path gives null.
    /// </summary>
    [Fact]
    public void An_effect_of_a_page_plays_while_the_world_stands_still_and_again_when_it_is_shown_again()
    {
        Time.Scale = 0;
        Node? made = null;
        Assert.Null(WorldUISfxHelper.CreateUISfx("UISfx/unknown", page, page.Get<Panel>(), ref made));
        var above = WorldUISfxHelper.CreateUISfx(WorldUISfxHelper.UI_SFX_HERO_LEVEL_UP_ONCE, page, page.Get<Panel>(), ref made)!;
        Assert.Equal(7, made!.Get<Panel>()!.Depth);
        Run(above.LifeTime + 0.1);
        Assert.False(made.Active);

        made.Active = true;
        var copy = made.Clone(page);
        Run(0.1);
        // The clone already brings its layers along. Equal counts show that it does not build them
        // a second time.
        Assert.Equal(made.Children.Count, copy.Children.Count);
        Assert.All([made, copy], static node => Assert.NotEqual(0, node.Get<Effect>()!.Layers[0].Particles.Length));
    }

    /// <summary>
    /// A finished burst is handed out again as the same object. Switching its page off and on must
    /// not replay it, unlike the effect in the test above.
    /// </summary>
    [Fact]
    public void The_pool_reuses_effects_and_playing_them_allocates_no_memory()
    {
        var first = EffectPool.Play("burst", page)!;
        Run(1.2);
        Assert.Same(first, EffectPool.Play("burst", page));
        page.Active = false;
        page.Active = true;
        Assert.False(first.Node.Active);

        Effects.Make("fire", page);
        // Lets the fire and the pool do their first allocations before the measurement begins.
        Run(3);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Assert.Same(first, EffectPool.Play("burst", page));
        Run(2);
        // Counts only this thread, and leaves 2000 bytes of room for what two seconds of frames
        // may need.
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 2000);
    }

    /// <summary>
    /// Run(0.49) makes 15 frames, or 0.5 s, which is half of the flight and the top of the bow at
    /// height 3. After 1.7 s in total, the comet must rest exactly on its target.
    /// </summary>
    [Fact]
    public void A_flying_thing_arrives_over_a_bow_and_ends()
    {
        var comet = Effects.Make("comet", world)!;
        comet.FlyTo(new Vector3(10, 0, 0), seconds: 1, bow: 3);
        Run(0.49);
        Assert.Equal(3, comet.Node.Position.Y, 0.1f);
        Run(1.2);
        Assert.Equal((new Vector3(10, 0, 0), false), (comet.Node.Position, comet.IsPlaying));
    }

    private static void Run(double seconds)
    {
        for (var time = 0.0; time < seconds; time += Step)
            Frame.Step(Step);
    }
}
