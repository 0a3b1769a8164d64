/*
 * Parses small layout texts, builds them into nodes and checks positions, name binding, click
 * handlers, part slots, styles and fault messages. All tests go through Build, which places the
 * text below a page node and supplies one made-up part or style sheet. Holder is the class that
 * these layouts bind their names to. No built content is loaded, only component types are
 * registered.
 */
using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Ui;
using Hufu.Tests.Shared;

namespace Hufu.Tests.Ui;

public sealed class LayoutTests : IDisposable
{
    private readonly Node root = new("Root");

    /// <summary>
    /// Layouts name classes as text. These two assemblies make BindingData and the nested Holder
    /// known to the builder.
    /// </summary>
    public LayoutTests()
    {
        ComponentTypes.Register(typeof(BindingData).Assembly);
        ComponentTypes.Register(typeof(LayoutTests).Assembly);
    }

    public void Dispose() => root.DestroyNow();

    /// <summary>
    /// The origin is the middle of the parent, here 400x200, so right is 200 and top is 100. Thus
    /// right-24 gives 176, top-20 gives 80, and w-40xh/2 gives 360x100. In the last row left+w/4 is
    /// -200+100 = -100, and bottom+h*0.1+5 is -100+20+5 = -75.
    /// </summary>
    [Theory]
    [InlineData("12,-5 40x30", 12, -5, 40, 30)]
    [InlineData("right-24,top-20 w-40xh/2", 176, 80, 360, 100)]
    [InlineData("left+w/4,bottom+h*0.1+5 full", -100, -75, 400, 200)]
    public void Places_and_sizes_may_be_sums(string measure, float x, float y, float width, float height)
    {
        var widget = Build($"node Frame 400x200\n    widget Inner {measure}").GetInChildren<Widget>()!.Node.Children[0].Get<Widget>()!;
        Assert.Equal((new Vector3(x, y, 0), new Vector2(width, height)), (widget.Node.LocalPosition, widget.Size));
    }

    /// <summary>
    /// Both holders have a Title of their own, and each must get the one from its own scope. The
    /// line "ref Go" lends the outer button to the inner holder and adds no node, so the children
    /// of Inner are Title, Mark, List[1] and List[0].
    /// </summary>
    [Fact]
    public void A_layout_s_names_are_bound_to_the_component_of_their_own_scope()
    {
        var holder = Build(
            """
            node Outer : Holder
                label Title
                button Go
                  sprite Mark
                node Inner : Holder
                  label Title
                  ref Go
                  node ^Mark
                  node List[1]
                  node List[0]
            """,
            "part button 100x50 : Button\n  sprite Frame full\n  label Title").Children[0].Get<Holder>()!;
        var inner = holder.Node.Children[2].Get<Holder>()!;
        Assert.Equal("Outer Outer Go", $"{holder.Title.Node.Parent!.Name} {holder.Go.Node.Parent!.Name} {inner.Go.Node.Name}");
        Assert.Same(holder.Go, inner.Go);
        Assert.Same(inner.Node, inner.Title.Node.Parent);
        // The index in the brackets decides the place in the array, not the order of the lines:
        // List[0] is the last child but the first element.
        Assert.Equal([inner.Node.Children[3], inner.Node.Children[2]], inner.List!);
        Assert.Null(holder.List);
    }

    /// <summary>
    /// A click method may take no parameter, like Count, or the tapped node, like Note. The two
    /// taps append "1" and " Go". An unknown method name is reported while the layout is built, not
    /// when somebody taps.
    /// </summary>
    [Fact]
    public void A_tap_calls_the_method_that_its_line_names()
    {
        var holder = Build("node Outer : Holder\n    label Title click=Count\n    button Go click=Note", "part button 100x50 : Button").Children[0].Get<Holder>()!;
        Events.Of(holder.Title).Click.Raise(holder.Title.Node);
        holder.Go.Click.Raise(holder.Go.Node);
        Assert.Equal("1 Go", holder.Taps);
        Assert.Equal(
            "pages/Test.ui:3: No class of this scope has a method 'Destroy'.",
            Assert.Throws<LayoutFault>(() => Build("node Outer : Holder\n    label Title click=Destroy\n    button Go", "part button 100x50 : Button")).Message);
    }

    /// <summary>
    /// Frame is 300-100 = 200 wide and Deep passes that on, so Guest, placed in the slot, is 200-10
    /// = 190 wide. The style "wide" replaces the default look Thin, which names the label Wide.
    /// Since a title is given, the line with "if" stays and the one with "unless" is left out.
    /// </summary>
    [Fact]
    public void Lines_below_a_part_go_to_its_slot()
    {
        var node = Build(
            "box 300x200 title=Hello wide\n    sprite Guest w-10xh",
            "part box 100x50 title= look=Thin\n  style wide look=Wide\n  node Frame w-100xh\n    node Deep slot\n  label Title name=$look if=$title\n  label None unless=$title").Children[0];
        Assert.Equal(["Frame", "Wide"], node.Children.Select(child => child.Name));
        Assert.Equal(190, node.Find("Frame/Deep/Guest")!.Get<Sprite>()!.Width);
    }

    /// <summary>
    /// Size and colour come from the line itself, while the wrapping, which only the style sets, is
    /// kept.
    /// </summary>
    [Fact]
    public void A_value_on_a_layout_s_line_overrides_the_value_of_its_style()
    {
        var label = Build("label Title loud fontSize=60 color=good", "styles\n  label loud fontSize=30 color=FF0000 wrap=yes").Children[0].Get<Label>()!;
        Assert.Equal((60, Color.Parse(JudgingColors.Good), true), (label.FontSize, label.Color, label.Wrap));
    }

    [Theory]
    [InlineData("node A : Holder\n    button Go", "pages/Test.ui:2: Holder needs a node 'Title' (Label).")]
    [InlineData("node A\n    lable B", "pages/Test.ui:3: There is no kind 'lable'.")]
    [InlineData("sprite A colour=FF0000", "pages/Test.ui:2: Nothing on this node has a value 'colour'.")]
    [InlineData("sprite A 10x10 shiny", "pages/Test.ui:2: 'shiny' means nothing here.")]
    [InlineData("button Go width=wide", "pages/Test.ui:2: 'wide' is not a number. (in parts/button.ui:2)")]
    [InlineData("node A : Holder\n    label Title\n    label Title\n    button Go", "pages/Test.ui:4: 'Title' stands twice, and a class asks for it.")]
    public void Faults_name_their_line(string text, string fault) =>
        Assert.Equal(fault, Assert.Throws<LayoutFault>(() => Build(text, "part button 100x50 width=20 : Button\n  sprite Frame width=$width")).Message);

    /// <summary>
    /// Names are case-sensitive: "speed" is not found and returns the given default 7, although
    /// Speed exists. The clone must answer with its own children and not with those of the node it
    /// was copied from.
    /// </summary>
    [Fact]
    public void Values_and_widgets_of_a_layout_are_found_by_their_names()
    {
        var data = Build("node Panel : BindingData Steps=1|2|3 Speed=0.5 Hint=fast\n    label Text\n    node Spot").Children[0].Get<BindingData>()!;
        var copy = data.Node.Clone(root).Get<BindingData>()!;
        foreach (var asked in (ReadOnlySpan<BindingData>)[data, copy])
        {
            Assert.Equal((0.5f, 7, "fast"), (asked.GetFloat("Speed"), asked.GetInt("speed", 7), asked.GetString("Hint")));
            Assert.Equal([1, 2, 3], asked.GetIntList("Steps")!);
            Assert.Same(asked.Node.Children[1], asked.GetObject("Spot"));
            Assert.Same(asked.Node.Children[0].Get<Label>(), asked.GetObject<Label>("Text"));
            Assert.Null(asked.GetObject("Nobody"));
        }
    }

    /// <summary>
    /// The text is indented by two spaces below the page node, so the children of its first line
    /// need four.
    /// </summary>
    private Node Build(string text, string part = "")
    {
        // The one text serves as a part if it starts with "part" and the requested name, or as a
        // sheet if its first line is that name, as with "styles". Other names get null.
        using var content = new MadeUpContent { Parts = name => part.StartsWith($"part {name} ", StringComparison.Ordinal) || part.StartsWith($"{name}\n", StringComparison.Ordinal) ? part : null };
        return LayoutBuilder.Build(LayoutParser.Parse("pages/Test.ui", $"node Test\n  {text}"), root);
    }

    /// <summary>
    /// A layout without a Title is refused, while List may be missing and is then null.
    /// </summary>
    public sealed class Holder : Component
    {
        public Label Title;
        public Button Go;
        public Node[]? List;

        public string Taps { get; private set; } = "";

        public void Count() => Taps += "1";

        public void Note(Node tapped) => Taps += $" {tapped.Name}";
    }
}
