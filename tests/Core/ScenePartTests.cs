/*
 * Checks a pool that reuses copies of a template node, and an effect that fades a model through
 * the alpha of its colour. Both work on nodes made by the test, and Frame.Step supplies the time.
 */
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Core.Tests;

public sealed class ScenePartTests
{
    [Fact]
    public void A_pool_hands_out_the_first_free_copy()
    {
        var node = new Node("pool");
        var pool = node.Add<GameObjectPool>();
        pool.Template = new Node("arrow", node) { Active = false };
        var first = pool.alloc();
        var second = pool.alloc();
        Assert.Equal(("0", "1"), (first.Name, second.Name));
        pool.free(first);
        // Freeing a node that the pool did not hand out has no effect.
        pool.free(node);
        Assert.False(first.Active);
        Assert.Same(first, pool.alloc());
        node.DestroyNow();
    }

    [Fact]
    public void A_model_fades_in_and_reports_once_when_it_is_fully_visible()
    {
        var node = new Node("ghost");
        var renderer = node.Add<MeshRenderer>();
        var fade = node.Add<GameObjectFadeEffect>();
        Frame.Step(0.1);
        Assert.Equal(0, renderer.OwnMaterial.GetVector("_Color").W);
        var ended = 0;
        fade.BeginFadeEffect(isFadingOut: false, 0.2f, () => ended++);
        Frame.Step(0.1);
        // After 0.1 of 0.2 seconds, alpha is half.
        Assert.Equal(0.5f, renderer.OwnMaterial.GetVector("_Color").W, 0.01f);
        Frame.Step(0.15);
        // The fade ended in the frame before, at 0.25 seconds. This extra frame shows that the
        // callback is not repeated and alpha stays at 1.
        Frame.Step(0.15);
        Assert.Equal((1, 1), (ended, renderer.OwnMaterial.GetVector("_Color").W));
        node.DestroyNow();
    }
}
