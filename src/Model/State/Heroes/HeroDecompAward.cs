using Hufu.Tables;

namespace Hufu.Game.State;

/// <summary>One kind of thing that comes back for a hero.</summary>
/// <param name="isFragmentPage">Pages of a skill book, not whole ones.</param>
/// <param name="Pos">The place of the skill that the book is for.</param>
public sealed record HeroDecompAward(int Id, int Num, AwardItemType type, bool isFragmentPage, int Pos = 0);
