using Hufu.Engine;
using Hufu.Game.Core;
using Shareproto;

namespace Hufu.Pages.Advisers;

/// <summary>A kind of work that advisers can do for the player, with the pictures and texts that represent it on the pages.</summary>
/// <param name="Picture">Background that shows where the work is done.</param>
/// <param name="TermsKey">Text that explains what the adviser does and when they stop.</param>
/// <param name="WayKey">Text that tells the player where to start the work. Null if the council's page has a button for it.</param>
internal sealed record ErrandKind(WorkAgentType Type, string Icon, string Picture, string NameKey, string TermsKey, string? WayKey = null)
{
    public static readonly ErrandKind[] All =
    [
        new(WorkAgentType.Quest, "MainQuests", "city_hall", "LOC_ADVISER_QUESTS", "LOC_ADVISER_QUESTS_TERMS"),
        new(WorkAgentType.Gather, "CommonProvision", "road", "LOC_ADVISER_GATHERING", "LOC_ADVISER_GATHERING_TERMS"),
        new(WorkAgentType.AgBorder, "Attack", "city_gate", "LOC_ADVISER_BORDER", "LOC_ADVISER_BORDER_TERMS", "LOC_ADVISER_BORDER_WAY"),
        new(WorkAgentType.WorldWar, "MainSieges", "battle_siege", "LOC_ADVISER_SIEGE", "LOC_ADVISER_SIEGE_TERMS", "LOC_ADVISER_SIEGE_WAY"),
    ];

    public Texture? Painting => ResourceManager.getBackground(Picture);

    public static ErrandKind Of(WorkAgentType type) => Array.Find(All, kind => kind.Type == type)!;
}
