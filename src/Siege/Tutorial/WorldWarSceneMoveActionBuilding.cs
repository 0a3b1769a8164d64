namespace Hufu.SiegeField;

/// <summary>Flies to a building and speaks about it.</summary>
public sealed class WorldWarSceneMoveActionBuilding : BlockLesson;
