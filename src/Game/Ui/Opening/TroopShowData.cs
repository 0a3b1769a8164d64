using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Game.Ui;

/// <summary>
/// Data for the page on which the player edits a team. <paramref name="Sex"/> and <paramref name="Force"/> limit which heroes the player can choose.
/// </summary>
public sealed record TroopShowData(
    TroopPageType Type,
    int TeamIndex,
    bool AutoSave,
    SexType Sex = SexType.INVALID,
    IReadOnlyList<int>? Force = null);
