using Hufu.Tables;

namespace Hufu.Game.State;

/// <summary>An item that the player gets back for decomposing heroes.</summary>
/// <param name="isFragmentPage">Whether these are pages of a skill book, not whole books.</param>
/// <param name="Pos">Position of the skill that the book is for.</param>
public sealed record HeroDecompAward(int Id, int Num, AwardItemType type, bool isFragmentPage, int Pos = 0);
