namespace Hufu.LocalServer.Heroes;

/// <summary>Event reported when a player has gained friendship points with a hero. <see cref="Friendships"/> has the current level.</summary>
internal readonly record struct FriendshipGrew(uint HeroClass, uint Points);
