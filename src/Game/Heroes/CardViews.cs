using Hufu.Game.Core;

namespace Hufu.Game.Heroes;

/// <summary>
/// Provides the text of the button that changes what the cards in a hero list show, for example attributes or skills. The text says what the cards
/// show now, for example "View: Attributes".
/// </summary>
public static class CardViews
{
    /// <summary>Localization keys for the names of the views, indexed by <see cref="HeroInfoType"/>.</summary>
    private static readonly string[] names =
        ["LOC_UI_FONT_10693", "LOC_UI_HEROLISTUI_TROOP_IN", "LOC_UI_HEROLISTUI_FIVE_DIMENSIONAL_DETAILS", "LOC_ASSISTANT_TITLE_10005"];

    public static string NameOf(HeroInfoType view) => Util.Fill("LOC_HERO_CARD_VIEW", Util._T(names[(int)view]));
}
