using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Game.Ui;

/// <summary>What the troop page is told: whose members it sets, and which heroes may be chosen.</summary>
public sealed record TroopShowData(
    TroopPageType Type,
    int TeamIndex,
    bool AutoSave,
    SexType Sex = SexType.INVALID,
    IReadOnlyList<int>? Force = null);
