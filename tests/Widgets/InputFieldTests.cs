/*
 * Tests a text field through its input: characters, keys, clicks and composition events are sent,
 * then the value or the visible label is checked. The constructor prepares a focused field for
 * each test, because xUnit creates a new instance of the class per test. Type posts text and runs
 * the game, so the field has handled it when the method returns.
 */
using Hufu.Engine;

namespace Hufu.Tests.Widgets;

public sealed class InputFieldTests : Screenplay
{
    private readonly InputField field;

    public InputFieldTests()
    {
        field = Box("field", 0, 0, 300, 50).Node.Add<InputField>();
        field.Submitted.Add(text => Calls.Add($"submit:{text}"));
        field.Placeholder = "Name";
        Click(0, 0);
        // Empties the record, so that the tests don't see entries from the click that focused the
        // field.
        Called();
    }

    [Fact]
    public void Keys_edit_the_text()
    {
        Type("Liu Bei");
        Key("Left");
        Key("Backspace");
        Type("É");
        Assert.Equal("Liu BÉi", field.Value);
        // Selects "BÉ" backwards from the cursor, which stands before the last "i". Cutting it
        // leaves "Liu i", and pasting at the end gives "Liu iBÉ".
        Key("Left", shift: true);
        Key("Left", shift: true);
        Key("X", control: true);
        Assert.Equal("Liu i", field.Value);
        Key("End");
        Key("V", control: true);
        Key("Return");
        Assert.Equal("submit:Liu iBÉ", Called());
        Key("A", control: true);
        Key("Delete");
        Assert.Equal(("", "Name"), (field.Value, field.Label!.Text));
    }

    [Fact]
    public void Tab_goes_through_the_fields_in_the_order_of_reading()
    {
        // The lowest field is created before the one on the right, so an order by creation would
        // fail here.
        var last = Box("last", 0, -100, 300, 50).Node.Add<InputField>();
        var second = Box("second", 200, 0, 100, 50).Node.Add<InputField>();
        Key("Tab");
        Assert.True(second.IsFocused);
        Key("Tab");
        Assert.True(last.IsFocused);
        Key("Tab");
        Assert.True(field.IsFocused);
        Key("Tab", shift: true);
        Assert.True(last.IsFocused);
    }

    [Fact]
    public void What_is_typed_replaces_a_suggestion_until_the_cursor_is_placed()
    {
        field.Blur();
        field.Suggest("ZouWan");
        Click(0, 0);
        Type("Ol");
        Assert.Equal("Ol", field.Value);
        field.Blur();
        Click(140, 0);
        Type("d");
        Assert.Equal("Old", field.Value);

        field.Blur();
        field.Suggest("ZouWan");
        Click(0, 0);
        // The first click only focuses the field and would let typing replace the suggestion. This
        // second click places the cursor behind the text, so "g" is appended.
        Click(140, 0);
        Type("g");
        Assert.Equal("ZouWang", field.Value);
    }

    [Fact]
    public void The_limit_counts_letters_and_lines_stay_one()
    {
        field.Limit = 4;
        // The line break becomes a space, and the thumb with its skin color counts as one letter.
        // So four letters fit, and one Backspace removes the whole thumb.
        Type("刘\n备👍🏽的字");
        Assert.Equal("刘 备👍🏽", field.Value);
        Key("Backspace");
        Assert.Equal("刘 备", field.Value);
        field.Value = "123456";
        Assert.Equal("1234", field.Value);
    }

    /// <summary>Invisible characters, and characters that change the direction of the text, could be used to imitate another player's name.</summary>
    [Fact]
    public void Invisible_letters_are_removed_from_typed_text()
    {
        Type("L\u200Bi\u202Eu\u2060\u00AD \u3164B\uFE0Fe\uDB40\uDC41i");
        Assert.Equal("Liu Bei", field.Value);
    }

    [Fact]
    public void An_input_method_composes_in_place()
    {
        Type("刘");
        InputQueue.Post(new CompositionEvent("bei", 3));
        Run();
        Assert.Equal(("刘", "刘bei"), (field.Value, field.Label!.Text));
        // While a composition is open, this key must not delete the "刘" that was already entered.
        Key("Backspace");
        InputQueue.Post(new CompositionEvent("", 0));
        Type("备");
        Assert.Equal("刘备", field.Value);
        Assert.True(TextInput.IsOn && TextInput.Area.X > -150);
    }

    [Fact]
    public void A_long_text_follows_the_cursor_and_a_password_is_never_shown()
    {
        Type(string.Concat(Enumerable.Repeat("0123456789", 6)));
        // Of the 60 digits only a part fits, so the label shows the part around the cursor.
        Assert.EndsWith("789", field.Label!.Text);
        Assert.True(field.Label.Text.Length < 40);
        Key("Home");
        Assert.StartsWith("012", field.Label.Text);
        field.IsPassword = true;
        field.Value = "secret";
        Assert.DoesNotContain("s", field.Label.Text);
        Key("A", control: true);
        Clipboard.Text = "";
        Key("C", control: true);
        Assert.Equal("", Clipboard.Text);
    }

    private static void Type(string text)
    {
        InputQueue.Post(new TextEvent(text));
        Run();
    }
}
