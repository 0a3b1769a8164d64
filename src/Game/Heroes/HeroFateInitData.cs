using Hufu.Game.State;

namespace Hufu.Game.Heroes;

/// <summary>Argument of the page that shows a hero's fates: the bonuses that the hero gets together with certain other heroes.</summary>
/// <param name="isSpecially">True if the page is opened while a new hero is presented. All fates are then shown as active.</param>
public sealed record HeroFateInitData(LocalHeroData heroData, bool isSpecially);
