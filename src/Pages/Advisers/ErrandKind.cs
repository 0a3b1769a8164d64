using Shareproto;

namespace Hufu.Pages.Advisers;

/// <summary>A kind of work that advisers take over, as the pages show it.</summary>
/// <param name="TermsKey">What the adviser does and when he stops.</param>
/// <param name="WayKey">How it begins, where that isn't here.</param>
internal sealed record ErrandKind(WorkAgentType Type, string Icon, string NameKey, string TermsKey, string? WayKey = null)
{
    public static readonly ErrandKind[] All =
    [
        new(WorkAgentType.Quest, "MainDaily", "LOC_ADVISER_QUESTS", "LOC_ADVISER_QUESTS_TERMS"),
        new(WorkAgentType.Gather, "CommonProvision", "LOC_ADVISER_GATHERING", "LOC_ADVISER_GATHERING_TERMS"),
        new(WorkAgentType.AgBorder, "Attack", "LOC_ADVISER_BORDER", "LOC_ADVISER_BORDER_TERMS", "LOC_ADVISER_BORDER_WAY"),
        new(WorkAgentType.WorldWar, "MainSieges", "LOC_ADVISER_SIEGE", "LOC_ADVISER_SIEGE_TERMS", "LOC_ADVISER_SIEGE_WAY"),
    ];

    public static ErrandKind Of(WorkAgentType type) => Array.Find(All, kind => kind.Type == type)!;
}
