namespace Hufu.SiegeField;

/// <summary>Moves the camera to a building and explains it.</summary>
public sealed class WorldWarSceneMoveActionBuilding : BlockLesson;
