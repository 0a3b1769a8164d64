using Hufu.Game.Core;

namespace Hufu.Game.Heroes;

/// <summary>Names the views of the cards in a hero list, for the button that switches to the next view.</summary>
public static class CardViews
{
    /// <summary>Localization keys of the names, indexed by <see cref="HeroInfoType"/>.</summary>
    private static readonly string[] names =
        ["LOC_UI_FONT_10693", "LOC_UI_HEROLISTUI_TROOP_IN", "LOC_UI_HEROLISTUI_FIVE_DIMENSIONAL_DETAILS", "LOC_ASSISTANT_TITLE_10005"];

    public static string NameOf(HeroInfoType view) => Util.Fill("LOC_HERO_CARD_VIEW", Util._T(names[(int)view]));
}
