namespace Hufu.SiegeField;

/// <summary>Blocks all touches while the camera moves.</summary>
public sealed class WorldWarSceneColliderUI : MenuPanel;
