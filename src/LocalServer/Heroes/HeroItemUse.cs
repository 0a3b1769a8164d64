using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Heroes;

/// <summary>
/// Items of one kind that the player uses on a hero. They have already been taken from the bag. If the use is refused, they are put back.
/// </summary>
/// <param name="Hero">The hero who gets the items.</param>
/// <param name="Row">The kind of item.</param>
/// <param name="Number">Number of items.</param>
/// <param name="Request">The client's request, with the player's other choices.</param>
/// <param name="Reply">The reply to the request. If the request contains several kinds of items, there is one record for each kind, and all of them
/// share this reply.</param>
internal sealed record HeroItemUse(HeroInfo Hero, ItemPropData Row, uint Number, ReqHeroUseItem Request, HeroUserItemAck Reply);
