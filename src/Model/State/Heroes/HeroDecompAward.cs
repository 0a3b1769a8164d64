using Hufu.Tables;

namespace Hufu.Game.State;

/// <summary>An item that the player gets for decomposing a hero (giving the hero up), or for exchanging a hero's skills for books.</summary>
/// <param name="isFragmentPage">Whether the player gets single pages of a skill book, not whole books.</param>
/// <param name="Pos">Number of the slot whose skill is exchanged. 0 if the hero is decomposed.</param>
public sealed record HeroDecompAward(int Id, int Num, AwardItemType type, bool isFragmentPage, int Pos = 0);
