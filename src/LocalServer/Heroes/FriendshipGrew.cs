namespace Hufu.LocalServer.Heroes;

/// <summary>News about a ruler: a hero has come closer to him, by whatever means. <see cref="Friendships"/> tells how close.</summary>
internal readonly record struct FriendshipGrew(uint HeroClass, uint Points);
