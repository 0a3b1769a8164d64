using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Heroes;

/// <summary>Items of one kind that the player uses on a hero.</summary>
/// <param name="Row">The kind of item.</param>
/// <param name="Reply">The reply to the whole request. A request can contain several kinds of items, so don't overwrite what another kind has already
/// set in the reply.</param>
internal sealed record HeroItemUse(HeroInfo Hero, ItemPropData Row, uint Number, ReqHeroUseItem Request, HeroUserItemAck Reply);
