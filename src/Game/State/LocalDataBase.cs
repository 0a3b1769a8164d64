namespace Hufu.Game.State;

/// <summary>The common base of the player's model and of the records it keeps.</summary>
public abstract class LocalDataBase;
