using Hufu.Tables;

namespace Hufu.Game.State;

/// <summary>An item that the player gets for decomposing a hero, or for exchanging a hero's skills for books.</summary>
/// <param name="isFragmentPage">Whether the item is a page of a skill book, not the whole book.</param>
/// <param name="Pos">Number of the hero's skill slot for which the player gets the item. 0 if the hero is decomposed.</param>
public sealed record HeroDecompAward(int Id, int Num, AwardItemType type, bool isFragmentPage, int Pos = 0);
