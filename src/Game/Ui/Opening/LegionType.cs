namespace Hufu.Game.Ui;

/// <summary>The tabs of the page of the player's own guild, which the code also calls a legion.</summary>
public enum LegionType
{
    Legion_Details,
    Legion_MemberList,
    Legion_Inventory,
    Legion_Tech,
}
