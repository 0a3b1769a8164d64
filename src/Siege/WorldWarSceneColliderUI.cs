namespace Hufu.SiegeField;

/// <summary>Swallows all touches while the camera is on its way.</summary>
public sealed class WorldWarSceneColliderUI : MenuPanel;
