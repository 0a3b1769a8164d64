namespace Hufu.Game.Sieges;

/// <summary>A dialog that should be shown, and the block that the camera looks at meanwhile; 0 for none.</summary>
public readonly record struct WorldWarSceneNpcDialogInfo(int DialogId, int BlockId);
