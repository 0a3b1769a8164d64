/*
 * Checks the life cycle of nodes and components, their clones, tasks and delayed calls, and what
 * happens to them on a scene change. The tests drive time by hand with Frame.Step. Probe and a few
 * local functions append words to the shared list "calls", and the tests compare that list with
 * the expected order. The constructor empties the list before a test, and Dispose destroys the
 * root node with whatever still hangs below it. Nodes that a test makes outside this tree have to
 * be destroyed by the test itself.
 */
using System.Numerics;
using Hufu.Engine;
using Hufu.Tests.Shared;

namespace Hufu.Tests.Engine;

public sealed class ObjectTests : IDisposable
{
    /// <summary>
    /// Static, because the nested components and the static local functions write to it without
    /// knowing the test instance. xUnit runs the tests of one class one after another, so they
    /// don't mix their words.
    /// </summary>
    private static readonly List<string> calls = [];
    private readonly Node root = new("root");

    /// <summary>
    /// Clearing at the start matters because Dispose destroys the root, and probes that are still
    /// there then log "disable" and "destroy" after the test has ended.
    /// </summary>
    public ObjectTests() => calls.Clear();

    public void Dispose() => root.DestroyNow();

    [Fact]
    public void A_component_starts_and_stops_as_its_parent_is_activated_deactivated_and_destroyed()
    {
        // Under an inactive root the new probe logs nothing, not even "wake".
        root.Active = false;
        var child = new Node("child", root);
        var probe = child.Add<Probe>();
        Assert.Empty(calls);

        // Switching on, off and on again before a frame runs gives one "wake" but two "enable".
        // "start" waits for the first frame.
        root.Active = true;
        root.Active = false;
        root.Active = true;
        Frame.Step(0.1);
        Frame.Step(0.1);
        // Destroy takes effect during the next frame. The child therefore gets a third "update
        // late" before "disable destroy", and isn't destroyed yet at the assertion below.
        child.Destroy();
        Assert.False(child.IsDestroyed);
        Frame.Step(0.1);

        Assert.Equal("wake enable disable enable start update late update late update late disable destroy", string.Join(' ', calls));
        Assert.Null(child.Alive());
        Assert.Null(probe.Alive());
        Assert.Empty(root.Children);
    }

    [Fact]
    public void A_clone_has_its_own_life_and_bindings()
    {
        var inner = new Node("inner", root) { LocalPosition = new Vector3(1, 2, 3) };
        var probe = inner.Add<Probe>();
        probe.Target = inner;
        // This node lies outside the tree that is cloned. The clone must keep this very reference,
        // whereas Target and Parts point into the tree and must lead to the copied node.
        probe.Outside = root.Parent ?? new Node("outside");
        probe.Parts = [inner];
        probe.Number = 7;
        probe.Clicked += () => calls.Add("clicked");

        var copy = root.Clone();
        var twin = copy.GetInChildren<Probe>()!;

        Assert.Same(copy.Children[0], twin.Target);
        Assert.Same(twin.Target, twin.Parts[0]);
        Assert.Same(probe.Outside, twin.Outside);
        Assert.Equal((7, new Vector3(1, 2, 3)), (twin.Number, twin.Node.LocalPosition));
        // Adding the probe and cloning it have logged words already. After clearing, a "clicked"
        // could only come from the twin, which must not have taken over the subscriber of the
        // event.
        calls.Clear();
        twin.Click();
        Assert.Empty(calls);
        // The copy and the outside node don't hang below the root, so Dispose wouldn't reach them.
        copy.DestroyNow();
        probe.Outside!.DestroyNow();
    }

    [Fact]
    public void Moving_a_parent_moves_what_hangs_below()
    {
        var child = new Node("child", root) { LocalPosition = new Vector3(10, 0, 0) };
        Assert.Equal(new Vector3(10, 0, 0), child.Position);
        root.LocalScale = new Vector3(2);
        root.LocalPosition = new Vector3(5, 0, 0);
        // The parent's scale applies to the child's offset: 5 + 2 * 10 = 25.
        Assert.Equal(new Vector3(25, 0, 0), child.Position);

        var other = new Node("other");
        // With keepWorld the child stays at 25, although its new parent has neither the scale nor
        // the offset of the old one.
        child.SetParent(other, keepWorld: true);
        Assert.Equal(new Vector3(25, 0, 0), child.Position);
        // "child" now hangs below "other", so the reverse link would close a loop.
        Assert.Throws<ArgumentException>(() => other.SetParent(child));
        other.DestroyNow();
    }

    [Fact]
    public void Tasks_step_with_the_frame_and_end_with_their_owner()
    {
        var owner = root.Add<Idle>();
        var task = owner.StartTask(Work());
        // StartTask runs the body at once up to its first wait, and goes into the nested task too.
        // Both words are there before a frame has run.
        Assert.Equal("begin inner", string.Join(' ', calls));

        // One frame ends the inner wait, and the outer task goes on within the same frame.
        Frame.Step(0.1);
        Assert.Equal("begin inner after", string.Join(' ', calls));
        Time.Scale = 0;
        Frame.Step(0.3);
        // The scale is shared by the whole program. It is set back before the assertion, so that a
        // failure there doesn't leave time standing still for other tests.
        Time.Scale = 1;
        Assert.DoesNotContain("second", calls);
        Frame.Step(0.3);
        // The two frames at normal speed add up to 0.6 seconds, which is more than the 0.5 that
        // the task waits for.
        Frame.Step(0.3);
        Assert.Contains("second", calls);

        // Deactivating the node ends the tasks of its components. The task is ended from outside
        // in the middle of a wait, and its finally block must still run.
        root.Active = false;
        Assert.True(task.IsDone);
        Assert.Contains("cleanup", calls);

        static IEnumerator<Wait> Work()
        {
            try
            {
                calls.Add("begin");
                yield return Wait.For(Inner());
                calls.Add("after");
                yield return Wait.Seconds(0.5);
                calls.Add("second");
                // This condition is never met, so the task is still waiting when the node is
                // deactivated.
                yield return Wait.Until(() => false);
            }
            finally
            {
                calls.Add("cleanup");
            }
        }

        static IEnumerator<Wait> Inner()
        {
            calls.Add("inner");
            yield return Wait.Frame;
        }
    }

    [Fact]
    public void A_failing_component_leaves_the_others_alone()
    {
        // The failing component is added first. Its exception must not keep the probe from its
        // update in the same frame.
        root.Add<Failing>();
        root.Add<Probe>();
        Frame.Step(0.1);
        Assert.Contains("update", calls);
    }

    [Fact]
    public void A_cancelled_later_call_isn_t_made()
    {
        var probe = root.Add<Probe>();
        probe.CallLater(0.2, Ring);
        probe.CallLater(0.2, probe.Click);
        // The call is found by its method. Two delegates made from the same static method are
        // equal, so the first one needn't be kept.
        probe.CancelLater(Ring);
        // Subscribing after CallLater is early enough, because Click reads the event when it runs.
        probe.Clicked += () => calls.Add("clicked");
        // The first frame ends at 0.15 seconds, before the delay of 0.2 is over. The second ends
        // at 0.3.
        Frame.Step(0.15);
        Assert.DoesNotContain("clicked", calls);
        Frame.Step(0.15);
        Assert.Contains("clicked", calls);
        Assert.DoesNotContain("ring", calls);

        static void Ring() => calls.Add("ring");
    }

    [Fact]
    public void All_children_are_started_even_if_some_leave_meanwhile()
    {
        // The tree is built while the root is inactive, so that all components wake in one go
        // below. The Passing components then remove themselves while the tree is being walked
        // through.
        root.Active = false;
        for (var i = 0; i < 3; i++)
        {
            var passing = new Node("passing", root).Add<Passing>();
            passing.Node.Add<Probe>();
            new Node("staying", root).Add<Probe>();
        }

        root.Active = true;
        // Three passing and three staying nodes have one probe each, which makes six.
        Assert.Equal(6, calls.Count(static call => call == "enable"));
        Assert.All(root.Children, static child => Assert.True(child.Get<Probe>()!.IsRunning));

        // A copy is needed, because the list of children changes as they are destroyed.
        var others = root.Children.ToArray();
        // The last child is named "staying", so this component doesn't remove itself. When
        // destroyed, it destroys its siblings and its own node again while the root is already
        // being destroyed. Six "destroy" show that no probe was destroyed twice.
        root.Children[^1].Add<Passing>().Others = others;
        root.DestroyNow();
        Assert.All(others, static other => Assert.True(other.IsDestroyed));
        Assert.Equal(6, calls.Count(static call => call == "destroy"));
    }

    [Fact]
    public void A_component_added_during_an_update_starts_before_its_first_update()
    {
        root.Add<Bringer>();
        Frame.Step(0.1);
        // The first child is created in OnStart: "wake enable start". Then the parent's update
        // creates the second one, "wake enable", and the first child gets its "update". The second
        // is started after that and has to wait a frame for its own update, but both get "late".
        Assert.Equal("wake enable start wake enable update start late late", string.Join(' ', calls));
    }

    [Fact]
    public void Later_calls_keep_their_order_and_end_with_their_owner()
    {
        var idle = root.Add<Idle>();
        for (var i = 0; i < 40; i++)
        {
            // The loop variable is shared by all the lambdas. Without this copy they would log 40,
            // its value after the loop.
            var number = i;
            idle.CallLater(number == 7 ? 0.05 : 0.1, () => calls.Add($"{number}"));
        }

        // A call that is requested during another call waits for the next frame, even with a delay
        // of 0. "next" is therefore missing from the first comparison.
        idle.CallLater(0.1, () => idle.CallLater(0, () => calls.Add("next")));
        Frame.Step(0.2);
        // False sorts before true and OrderBy keeps the order of equal keys, so 7 comes first and
        // the others follow in ascending order.
        Assert.Equal(Enumerable.Range(0, 40).OrderBy(static i => i != 7).Select(static i => $"{i}"), calls);
        Frame.Step(0.1);
        Assert.Equal("next", calls[^1]);

        // One call is requested before the component is removed and one after. If either were
        // made, it would empty the list.
        idle.CallLater(0, calls.Clear);
        idle.Remove();
        idle.CallLater(0, calls.Clear);
        Frame.Step(0.1);
        Assert.NotEmpty(calls);
        Assert.True(idle.StartTask(Enumerable.Repeat(Wait.Frame, 9).GetEnumerator()).IsDone);
    }

    [Fact]
    public void A_node_that_is_created_while_its_scene_unloads_never_runs()
    {
        // Every scene exists except "none". Loading that one fails and must leave the old scene as
        // it is.
        using var content = new MadeUpContent { Scenes = static scene => scene.Name != "none" };
        Scenes.Load("old");
        Node? left = null;
        // The node isn't named "passing", so its component stays until the scene unloads. Its
        // OnDestroy then creates a node in the middle of unloading, and the probe on it must not
        // even wake.
        new Node("leaver").Add<Passing>().Left = () => left = new Node("left").Add<Probe>().Node;
        Assert.False(Scenes.Load("none"));
        Assert.Null(left);
        Scenes.Load("new");
        Frame.Step(0.1);
        Assert.NotNull(left);
        Assert.Empty(calls);
    }

    /// <summary>
    /// Logs each step of its life. Its public fields show how a clone treats plain values,
    /// references into the tree, references out of it, and lists.
    /// </summary>
    private sealed class Probe : Component
    {
        public int Number;
        public Node? Target;
        public Node? Outside;
        public List<Node> Parts = [];

        public event Action? Clicked;

        public void Click() => Clicked?.Invoke();

        protected override void OnWake() => calls.Add("wake");

        protected override void OnEnable() => calls.Add("enable");

        protected override void OnDisable() => calls.Add("disable");

        protected override void OnStart() => calls.Add("start");

        protected override void OnUpdate() => calls.Add("update");

        protected override void OnLateUpdate() => calls.Add("late");

        protected override void OnDestroy() => calls.Add("destroy");
    }

    /// <summary>
    /// Does nothing itself. It serves as an owner for tasks and delayed calls without adding words
    /// to the list.
    /// </summary>
    private sealed class Idle : Component;

    /// <summary>Removes itself in OnWake if its node is named "passing". Destroys the nodes in <see cref="Others"/> when it is destroyed.</summary>
    private sealed class Passing : Component
    {
        public Node[]? Others;

        /// <summary>
        /// Runs in OnDestroy, before the nodes in Others are destroyed.
        /// </summary>
        public Action? Left;

        protected override void OnWake()
        {
            if (Node.Name == "passing")
                Remove();
        }

        protected override void OnDestroy()
        {
            Left?.Invoke();
            foreach (var other in Others ?? [])
                other.DestroyNow();
        }
    }

    /// <summary>Creates a child node when it starts, and another one in its first update. Each child has a <see cref="Probe"/>.</summary>
    private sealed class Bringer : Component
    {
        /// <summary>
        /// Limits the second child to the first update. Otherwise each further frame would add
        /// another node.
        /// </summary>
        private bool hasUpdated;

        protected override void OnStart() => new Node("first", Node).Add<Probe>();

        protected override void OnUpdate()
        {
            if (!hasUpdated)
                new Node("second", Node).Add<Probe>();
            hasUpdated = true;
        }
    }

    private sealed class Failing : Component
    {
        protected override void OnUpdate() => throw new InvalidOperationException("always");
    }
}
