namespace Hufu.SiegeField;

/// <summary>An invisible page that blocks all touches while the camera moves.</summary>
public sealed class WorldWarSceneColliderUI : MenuPanel;
