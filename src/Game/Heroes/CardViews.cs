using Hufu.Game.Core;

namespace Hufu.Game.Heroes;

/// <summary>
/// Provides the text of the button that switches between the views of a hero list. Each view shows other details on the heroes' cards. The text names
/// the current view.
/// </summary>
public static class CardViews
{
    /// <summary>Localization keys for the names of the views, indexed by <see cref="HeroInfoType"/>.</summary>
    private static readonly string[] names =
        ["LOC_UI_FONT_10693", "LOC_UI_HEROLISTUI_TROOP_IN", "LOC_UI_HEROLISTUI_FIVE_DIMENSIONAL_DETAILS", "LOC_ASSISTANT_TITLE_10005"];

    public static string NameOf(HeroInfoType view) => Util.Fill("LOC_HERO_CARD_VIEW", Util._T(names[(int)view]));
}
