/*
 * Sends touches, keys and wheel turns to widgets and compares who answered, in order, through the
 * names that handlers write into Calls. The cases cover which object is hit, presses, drags,
 * gestures and keyboard focus, and taps that must be lost because something has just appeared,
 * closed or been blocked. Events on Gestures, UiInput and Button are static, so a test takes its
 * own handlers off again. Shut is the gate that tests put into UiInput to block input.
 */
using System.Numerics;
using Hufu.Engine;

namespace Hufu.Tests.Widgets;

public sealed class TouchTests : Screenplay
{
    /// <summary>
    /// UiInput is static: a gate or delay left set would swallow taps in later tests.
    /// </summary>
    public override void Dispose()
    {
        UiInput.Gate = null;
        UiInput.UnseenSeconds = 0;
        base.Dispose();
    }

    /// <summary>
    /// The panel's depth decides first: window has depth 0 in a panel of depth 5 and beats dim with
    /// 50 in the page's panel. Then the widget's depth counts, and at equal depth the one made
    /// later. So at x 300 later wins, and at 340, beyond its edge at 330, low does.
    /// </summary>
    [Fact]
    public void The_topmost_object_is_touched()
    {
        var over = new Node("over", Page);
        over.Add<Panel>().Depth = 5;
        var window = Box("window", 0, 0, 400, 400, over);
        Box("dim", 0, 0, 1920, 1080, depth: 50);
        Box("low", 300, 0, 100, 100, depth: 60);
        Box("later", 300, 0, 60, 60, depth: 60);

        Click(0, 0);
        Click(300, 0);
        Click(340, 0);
        Assert.Equal("window later low", Called());

        window.Node.Get<HitArea>()!.Enabled = false;
        Click(0, 0);
        over.Get<Panel>()!.Enabled = false;
        window.Node.Get<HitArea>()!.Enabled = true;
        Click(0, 0);
        Assert.Equal("dim dim", Called());
    }

    [Fact]
    public void A_clip_area_also_clips_touches()
    {
        var clip = new Node("clip", Page).Add<Panel>();
        clip.ClipSize = new Vector2(200, 200);
        // The row covers y 40 to 140, but the outer panel cuts at 100. That limit must reach
        // through the inner panel, which sets none, so 95 hits and 105 doesn't.
        var inner = new Node("inner", clip.Node) { LocalPosition = new Vector3(0, 90, 0) };
        inner.Add<Panel>();
        Box("row", 0, 0, 100, 100, inner);
        Click(0, 95);
        Click(0, 105);
        Assert.Equal("row", Called());
    }

    [Fact]
    public void An_invisible_widget_takes_no_touches()
    {
        Box("ground", 0, 0, 400, 400);
        var sign = new Node("sign", Page).Add<Panel>();
        sign.Depth = 5;
        var name = Box("name", 0, 0, 100, 60, sign.Node);
        Click(0, 0);
        sign.Alpha = 0;
        Click(0, 0);
        // The alphas of panel and widget combine: 0.2 * 0.2 = 0.04 is too faint to be touched, so
        // the ground answers.
        sign.Alpha = 0.2f;
        name.Alpha = 0.2f;
        Click(0, 0);
        sign.Alpha = 1;
        name.Alpha = 1;
        Click(0, 0);
        Assert.Equal("name ground ground name", Called());

        // Move the widget over the right edge of the screen. Beyond the edge there are only black bars, and clicks on them must not reach the widget.
        name.Node.LocalPosition = new Vector3(Screen.Width / 2, 0, 0);
        Click(Screen.Width / 2 - 10, 0);
        Click(Screen.Width / 2 + 10, 0);
        Assert.Equal("name", Called());
    }

    [Fact]
    public void A_highlighted_widget_works_in_its_new_panel_and_keeps_its_place()
    {
        var button = Box("button", 200, 100, 100, 60);
        var mask = new Node("mask");
        mask.Add<Panel>().Depth = 900;
        Box("blocker", 0, 0, 1920, 1080, mask);
        Click(200, 100);
        // keepWorld leaves the button at 200, 100 on the screen. Its Panel must be the new one at
        // once, without a frame in between.
        button.Node.SetParent(mask, keepWorld: true);
        Assert.Same(mask.Get<Panel>(), button.Panel);
        Click(200, 100);
        button.Node.SetParent(Page, keepWorld: true);
        Click(200, 100);
        Assert.Equal("blocker button blocker", Called());
        Assert.Same(Page.Get<Panel>(), button.Panel);
        // The mask has no parent, so destroying the page doesn't remove it.
        mask.DestroyNow();
    }

    [Fact]
    public void Widgets_in_the_world_are_touched_where_the_camera_sees_them()
    {
        var world = new Node("world");
        var camera = new Node("camera", world) { LocalPosition = new Vector3(0, 0, -10) }.Add<Camera>();
        camera.IsMain = true;
        camera.FieldOfView = 90;
        // At a distance of 10, a view of 90 degrees shows 10 units above its middle, which take
        // 540 on the screen. So 5 units to the side appear at 270.
        var signs = new Node("signs", world) { LocalPosition = new Vector3(5, 0, 0), LocalScale = new Vector3(0.01f) };
        signs.Add<Panel>().IsInWorld = true;
        Box("city", 0, 0, 100, 100, signs);
        Click(270, 0);
        Click(0, 0);
        Box("window", 270, 0, 50, 50);
        Click(270, 0);
        Assert.Equal("city window", Called());
        camera.Enabled = false;
        Click(240, 0);
        Assert.Empty(Calls);
        world.DestroyNow();
    }

    [Fact]
    public void Handlers_are_replaced_joined_and_removed()
    {
        var click = Events.Of(Box("box", 0, 0, 100, 100)).Click;
        void Old() => Calls.Add("old");
        // Set drops the handler that Box added, so the name comes just once below. The exception
        // must not keep the handlers after it from running.
        click.Set(() => throw new InvalidOperationException("a broken handler"));
        click.Add(Old);
        click.Add(node => Calls.Add(node.Name));
        Click(0, 0);
        Assert.Equal("old box", Called());
        // Finds the handler because two delegates made from the same local function compare equal.
        click.Remove(Old);
        Click(0, 0);
        Assert.Equal("box", Called());
    }

    [Fact]
    public void A_press_ends_wherever_the_finger_goes_up()
    {
        var box = Box("box", 0, 0, 100, 100);
        var events = Events.Of(box);
        events.Press.Set(isDown => Calls.Add(isDown ? "down" : "up"));
        // The finger lifts at 300, outside the box, so the release is reported but no click.
        Drag(0, 0, 300, 0);
        Assert.Equal("down up", Called());

        // A long press counts as a click too, unless a listener sets IsHold.
        foreach (var isUsed in new[] { true, false })
        {
            Touch(TouchPhase.Began, 0, 0);
            Run(25);
            // The second round sets this back to false, so nothing carries over from the first.
            events.IsHold = isUsed;
            Touch(TouchPhase.Ended, 0, 0);
            Assert.Equal(isUsed ? "down up" : "down up box", Called());
        }
    }

    [Fact]
    public void An_object_can_be_dragged_onto_another()
    {
        var item = Box("item", 0, 0, 50, 50);
        Events.Of(item).Drag.Set((node, way) => node.LocalPosition += new Vector3(way, 0));
        Events.Of(item).DragEnd.Set(() => item.Node.Get<HitArea>()!.Enabled = true);
        // The touch must look through the dragged item to find the cell that gets the drop.
        // DragEnd switches the area on again.
        Events.Of(item).DragStart.Set(() => item.Node.Get<HitArea>()!.Enabled = false);
        Events.Of(Box("cell", 300, 0, 100, 100)).Drop.Set((cell, dropped) => Calls.Add($"{dropped.Name}>{cell.Name}"));
        Drag(0, 0, 300, 10);
        Assert.Equal("item>cell", Called());
        // The moves must add up to the full 300, with nothing lost before the drag was recognised.
        Assert.Equal(300, item.Node.LocalPosition.X, 0.01);
    }

    [Fact]
    public void Buttons_answer_the_finger()
    {
        var button = Box("button", 0, 0, 200, 66).Node.Add<Button>();
        InputQueue.Post(new HoverEvent(Vector2.Zero));
        Run();
        Assert.Equal(ButtonState.Hover, button.State);
        Touch(TouchPhase.Began, 0, 0);
        Run(5);
        Assert.Equal(ButtonState.Pressed, button.State);
        Assert.Equal(0.97f, button.Node.LocalScale.X, 0.001f);
        Touch(TouchPhase.Ended, 0, 0);
        Run(5);
        Assert.Equal(1, button.Node.LocalScale.X, 0.001f);
        // Disabling also silences the handler that Box put on the node, so the one call below
        // comes from the earlier touch.
        button.Disabled = true;
        Click(0, 0);
        Assert.Equal("button", Called());
    }

    [Fact]
    public void The_world_hears_only_of_gestures_that_began_there()
    {
        Box("box", 0, 0, 100, 100);
        Gestures.World.Swipe += Note;
        Gestures.World.PinchOut += Note;
        Gestures.All.TouchStart += NoteStart;
        try
        {
            Drag(0, 0, 500, 0);
            Assert.Equal("start:box", Called());
            Touch(TouchPhase.Began, 500, 0);
            Touch(TouchPhase.Moved, 600, 0);
            Touch(TouchPhase.Ended, 600, 0);
            InputQueue.Post(new WheelEvent(1, new Vector2(500, 0)));
            Run();
            // The start has no widget, hence the empty name. The swipe reports 100 with 1 finger,
            // and the wheel arrives as PinchOut with no movement and 2 touches.
            Assert.Equal("start: 100,1 0,2", Called());
        }
        finally
        {
            Gestures.World.Swipe -= Note;
            Gestures.World.PinchOut -= Note;
            Gestures.All.TouchStart -= NoteStart;
        }

        void Note(Gesture gesture) => Calls.Add($"{gesture.DeltaPosition.X},{gesture.TouchCount}");
        void NoteStart(Gesture gesture) => Calls.Add($"start:{gesture.StartWidget?.Name}");
    }

    [Fact]
    public void Two_fingers_pinch()
    {
        var pinches = new List<float>();
        void In(Gesture gesture) => pinches.Add(-gesture.DeltaPinch);
        void End(Gesture gesture) => pinches.Add(0);
        Gestures.World.PinchIn += In;
        Gestures.World.PinchEnd += End;
        Touch(TouchPhase.Began, -200, 0);
        Touch(TouchPhase.Began, 200, 0, finger: 1);
        // The fingers close from 400 apart to 300, a DeltaPinch of 100. The end is reported once
        // although two fingers lift.
        Touch(TouchPhase.Moved, 100, 0, finger: 1);
        Touch(TouchPhase.Ended, 100, 0, finger: 1);
        Touch(TouchPhase.Ended, -200, 0);
        Gestures.World.PinchIn -= In;
        Gestures.World.PinchEnd -= End;
        Assert.Equal([-100, 0], pinches);
    }

    [Fact]
    public void A_tap_on_overlapping_images_hits_the_one_that_is_opaque_there()
    {
        // Both images cover the same square. In "west" only the left half is opaque, and in "east" only the right half.
        var regions = new List<Image>();
        foreach (var (name, left) in ((string, bool)[])[("west", true), ("east", false)])
        {
            var pixels = new byte[2 * 4];
            // Four bytes make a pixel, the last being alpha: index 3 belongs to the left pixel and
            // 7 to the right.
            pixels[left ? 3 : 7] = 255;
            regions.Add(Box(name, 0, 0, 200, 200).Node.Add(new Image { Texture = new Texture(2, 1, pixels), Size = new Vector2(200, 200) }));
        }

        Assert.Equal("west east none", $"{RegionAt(-50)} {RegionAt(50)} {RegionAt(150)}");

        string RegionAt(float x) =>
            regions.Find(region => region.IsOpaqueAt(HitTest.PointIn(region.Node, new Vector2(x, 0))!.Value))?.Node.Name ?? "none";
    }

    [Fact]
    public void A_faulty_listener_loses_nobody_elses_touch()
    {
        var button = Box("button", 0, 0, 200, 66).Node.Add<Button>();
        void Fail(Vector2 place) => throw new InvalidOperationException("always");
        void FailToo(Button clicked) => throw new InvalidOperationException("always");
        UiInput.Touched += Fail;
        Button.AnyClick += FailToo;
        // Both listeners throw, yet the click must arrive and the finger must not stay counted.
        Click(0, 0);
        UiInput.Touched -= Fail;
        Button.AnyClick -= FailToo;
        Assert.Equal("button", Called());
        Assert.Equal(0, Gestures.TouchCount);

        Touch(TouchPhase.Began, 0, 0);
        // The gate closes between press and release: no click may follow, and the button must
        // still leave its pressed state.
        UiInput.Gate = new Shut();
        Touch(TouchPhase.Ended, 0, 0);
        UiInput.Gate = null;

        // Move the mouse away, because an earlier test may have left it over the button.
        InputQueue.Post(new HoverEvent(new Vector2(600, 0)));
        Run();
        Assert.Equal((ButtonState.Normal, ""), (button.State, Called()));
    }

    [Fact]
    public void Escape_leaves_a_text_field_before_the_page()
    {
        var field = Box("field", 0, 0, 200, 50).Node.Add<InputField>();
        void Back() => Calls.Add("back");
        UiInput.Back += Back;
        Click(0, 0);
        // Drops the click that gave the field its focus, so that only Back can show up below.
        Called();
        Key("Escape");
        Assert.False(field.IsFocused);
        Assert.Empty(Calls);
        Key("Escape");
        UiInput.Back -= Back;
        Assert.Equal("back", Called());
    }

    [Fact]
    public void A_covered_text_field_gives_up_the_keyboard()
    {
        var field = Box("field", 0, 0, 200, 50).Node.Add<InputField>();
        field.Submitted.Add(text => Calls.Add($"sent {text}"));
        void Back() => Calls.Add("back");
        UiInput.Back += Back;
        Click(0, 0);
        // Posted without a frame of its own, so the text is handled just before Return, in the
        // same step.
        InputQueue.Post(new TextEvent("code"));
        Key("Return");
        Assert.Equal("field sent code", Called());
        var award = new Node("award", Page);
        award.Add<Panel>().Depth = 5;
        Box("cover", 0, 0, Screen.Width, Screen.Height, award);
        // The field loses its focus while it is covered, so the text and Return don't reach it,
        // and Escape raises Back at the first press.
        Run(10);
        InputQueue.Post(new TextEvent("more"));
        Key("Return");
        Key("Escape");
        UiInput.Back -= Back;
        Assert.Equal(("back", "code"), (Called(), field.Value));
    }

    [Fact]
    public void What_comes_up_below_a_tapping_finger_is_not_hit_before_it_is_seen()
    {
        Box("story", 0, 0, 400, 400);
        Click(0, 0);
        // The tap on button is lost, and story below it doesn't get it either, because the last
        // tap was at the same place. The widget other is just as new but lies away from that tap,
        // so it answers. After 20 more frames, 0.67 seconds, button does too.
        UiInput.UnseenSeconds = 0.5;
        Box("button", 0, 0, 100, 100, depth: 5);
        Box("other", 180, 0, 40, 40, depth: 5);
        Click(0, 0);
        Click(180, 0);
        Assert.Equal("story other", Called());
        Run(20);
        Click(0, 0);
        Assert.Equal("button", Called());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_double_click_that_closes_a_page_is_not_felt_below_it(bool isDestroyed)
    {
        Box("goods", 0, 0, 200, 200);
        var bill = new Node("bill", Page);
        bill.Add<Panel>().Depth = 5;
        var content = new Node("content", bill);
        Box("deal", 0, 0, 100, 60, content);
        Run();
        Click(0, 0);
        // Set only after the tap on deal, so that one counts. The second tap follows at once and
        // must not reach goods, whether the page is destroyed or just its content is off. 15 more
        // frames pass the 0.5 seconds.
        UiInput.UnseenSeconds = 0.5;
        if (isDestroyed)
            bill.DestroyNow();
        else
            content.Active = false;
        Click(0, 0);
        Assert.Equal("deal", Called());
        Run(15);
        Click(0, 0);
        Assert.Equal("goods", Called());
    }

    /// <summary>
    /// Tests that a new button ignores taps for longer than usual if the player has tapped quickly through a story. Such players need more time to
    /// notice the button.
    /// </summary>
    /// <param name="isInputBlocked">Whether the last taps on the story are blocked. The button must behave the same in both cases.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Quick_taps_don_t_press_a_button_that_has_just_appeared_below_the_finger(bool isInputBlocked)
    {
        Box("story", 0, 0, Screen.Width, Screen.Height);
        Click(0, 0);
        Click(0, 0);
        Assert.Equal("story story", Called());
        UiInput.UnseenSeconds = 0.5;
        if (isInputBlocked)
            UiInput.Gate = new Shut();
        // A round takes 18 + 2 frames, 0.67 seconds, so these taps still count as quick although
        // they are further apart than UnseenSeconds.
        for (var taps = 0; taps < 5; taps++)
        {
            Run(18);
            Click(0, 0);
        }

        Assert.Equal(isInputBlocked ? "" : "story story story story story", Called());
        UiInput.Gate = null;
        Box("button", 0, 0, 100, 100, depth: 5);
        // These 0.67 seconds are more than UnseenSeconds, yet too short after so many taps.
        // Another 20 frames are enough.
        Run(20);
        Click(0, 0);
        Assert.Equal("", Called());
        Run(20);
        Click(0, 0);
        Assert.Equal("button", Called());
    }

    /// <summary>Tests that a blocked tap is lost: the button doesn't receive the tap later, when nothing blocks it any more.</summary>
    /// <param name="isGateShut">True to block all input. False to cover the button with another widget.</param>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_blocked_tap_isn_t_delivered_later(bool isGateShut)
    {
        Box("button", 0, 0, 200, 66);
        var cover = isGateShut ? null : Box("cover", 0, 0, Screen.Width, Screen.Height, depth: 5);
        UiInput.Gate = isGateShut ? new Shut() : null;
        Click(0, 0);
        UiInput.Gate = null;
        cover?.Node.DestroyNow();
        // Leaves time for a late delivery, which would show up in Called.
        Run(10);
        Assert.Equal(isGateShut ? "" : "cover", Called());
        Click(0, 0);
        Assert.Equal("button", Called());
    }

    [Fact]
    public void What_comes_up_between_press_and_release_neither_takes_the_tap_nor_has_it()
    {
        Box("button", 0, 0, 200, 66);
        Run();
        Touch(TouchPhase.Began, 0, 0);
        Box("notice", 0, 0, 400, 400, depth: 5);
        // The release belongs to the widget that took the press, though notice now covers it.
        Touch(TouchPhase.Ended, 0, 0);
        Assert.Equal("button", Called());
    }

    [Fact]
    public void A_button_shows_a_tap_that_falls_between_two_pictures()
    {
        var button = Box("button", 0, 0, 200, 66).Node.Add<Button>();
        // Posted without a frame of its own, so press and release fall into one step. The button
        // must still show Pressed after that frame and let go in the next.
        InputQueue.Post(new TouchEvent(0, TouchPhase.Began, Vector2.Zero));
        Touch(TouchPhase.Ended, 0, 0);
        Assert.Equal((ButtonState.Pressed, "button"), (button.State, Called()));
        Run();
        Assert.NotEqual(ButtonState.Pressed, button.State);
    }

    private sealed class Shut : ITouchGate
    {
        public bool IsClosedFor(Node? target) => true;
    }
}
