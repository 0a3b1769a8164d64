using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Heroes;

/// <summary>Use of items from one stack on a hero. The items have already been taken from the bag; a refusal returns them.</summary>
/// <param name="Hero">The hero who gets the items.</param>
/// <param name="Row">The kind of item.</param>
/// <param name="Number">How many are used.</param>
/// <param name="Request">The request, with the player's other choices.</param>
/// <param name="Reply">The reply, shared by all stacks of the request.</param>
internal sealed record HeroItemUse(HeroInfo Hero, ItemPropData Row, uint Number, ReqHeroUseItem Request, HeroUserItemAck Reply);
