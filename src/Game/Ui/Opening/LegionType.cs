namespace Hufu.Game.Ui;

/// <summary>The tabs of the page about the player's own guild. In some names in the code, a guild is called a legion.</summary>
public enum LegionType
{
    Legion_Details,
    Legion_MemberList,
    Legion_Inventory,
    Legion_Tech,
}
