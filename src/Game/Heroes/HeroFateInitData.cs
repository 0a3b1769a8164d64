using Hufu.Game.State;

namespace Hufu.Game.Heroes;

/// <summary>Argument of the fates page: the hero whose fates it shows.</summary>
public sealed record HeroFateInitData(LocalHeroData heroData, bool isSpecially);
