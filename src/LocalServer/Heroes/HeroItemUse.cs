using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Heroes;

/// <summary>
/// Describes which items the player uses on a hero. All of them are of the same kind. They have already been taken from the bag; if the use is
/// refused, they are put back.
/// </summary>
/// <param name="Hero">The hero who gets the items.</param>
/// <param name="Row">The kind of item.</param>
/// <param name="Number">Number of items.</param>
/// <param name="Request">The client's request, with the player's other choices.</param>
/// <param name="Reply">The reply to the request. If the request contains several kinds of items, they share this reply.</param>
internal sealed record HeroItemUse(HeroInfo Hero, ItemPropData Row, uint Number, ReqHeroUseItem Request, HeroUserItemAck Reply);
