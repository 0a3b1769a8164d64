using Hufu.Tables;

namespace Hufu.Game.State;

/// <summary>An item that the player gets for decomposing a hero.</summary>
/// <param name="isFragmentPage">Whether the item is a page of a skill book, not the whole book.</param>
/// <param name="Pos">Position of the hero's skill that the book teaches.</param>
public sealed record HeroDecompAward(int Id, int Num, AwardItemType type, bool isFragmentPage, int Pos = 0);
