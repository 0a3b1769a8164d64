using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Game.Ui;

/// <summary>Data for the troop page: the team that the player edits, and the heroes they can choose from.</summary>
public sealed record TroopShowData(
    TroopPageType Type,
    int TeamIndex,
    bool AutoSave,
    SexType Sex = SexType.INVALID,
    IReadOnlyList<int>? Force = null);
