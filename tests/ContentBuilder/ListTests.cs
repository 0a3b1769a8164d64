/*
 * Feeds single faulty rules to the readers for drawings, models and sounds, and compares the
 * message of the resulting FaultException word for word. The file name and line number passed
 * along are not part of that message, so only the reason is compared.
 */
using Hufu.ContentBuilder.Build;
using Hufu.ContentBuilder.Sheets;
using Hufu.ContentBuilder.Sounds;

namespace Hufu.ContentBuilder.Tests;

/// <summary>Checks the error messages for invalid lines in the lists of pictures, models and sounds.</summary>
public sealed class ListTests
{
    [Theory]
    [InlineData("icom wood-pile", "there is no drawing rule 'icom'")]
    [InlineData("icon wood-pyle", "there is no icon 'wood-pyle'")]
    [InlineData("icon", "a word is missing")]
    [InlineData("icon wood-pile big", "'big' is no number")]
    [InlineData("icon wood-pile 48 greenish", "'greenish' is no colour")]
    [InlineData("icon wood-pile 48 gold 3", "'3' is one word too many")]
    [InlineData("piece nobody", "there is nobody called 'nobody'")]
    [InlineData("button huge", "'huge' is none of primary, plain, gold")]
    public void A_faulty_rule_for_a_drawing_is_reported_with_its_reason(string rule, string fault)
    {
        // Reading this property runs the setup in Root, which installs the icons and fonts. It
        // must come before Rules.Read, because the cases name icons such as 'wood-pile'.
        _ = Root.Project;
        Assert.Equal(fault, Assert.Throws<FaultException>(() => Rules.Read(rule, "sprites.tsv", 3)).Message);
    }

    [Theory]
    [InlineData("castle 3", "there is no model 'castle'")]
    [InlineData("camp moat", "'moat' is none of base, market, farm, barracks, armoury, wood, stone, iron, altar, trade")]
    public void A_faulty_rule_for_a_model_is_reported_with_its_reason(string rule, string fault) =>
        Assert.Equal(fault, Assert.Throws<FaultException>(() => ModelRules.Make(new Row("x", rule, "models.tsv", 3))).Message);

    /// <summary>
    /// Each rule starts with a valid number, so the fault lies in a later word: first the
    /// instrument, then a note whose letter H doesn't exist.
    /// </summary>
    [Theory]
    [InlineData("-24 banjo A4", "there is no instrument 'banjo'")]
    [InlineData("-24 hoof H4", "'H4' is no number")]
    public void A_faulty_rule_for_a_sound_is_reported_with_its_reason(string rule, string fault) =>
        Assert.Equal(fault, Assert.Throws<FaultException>(() => new Effects(Root.Orchestra.Band).Make(new Row("x", rule, "effects.tsv", 3))).Message);
}
