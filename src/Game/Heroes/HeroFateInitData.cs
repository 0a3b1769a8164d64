using Hufu.Game.State;

namespace Hufu.Game.Heroes;

/// <summary>Whose fates the page of fates shows.</summary>
public sealed record HeroFateInitData(LocalHeroData heroData, bool isSpecially);
