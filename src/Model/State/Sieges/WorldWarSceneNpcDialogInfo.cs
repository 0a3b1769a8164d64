namespace Hufu.Game.Sieges;

/// <summary>A dialog that the siege's map should show.</summary>
/// <param name="DialogId">Id of the dialog.</param>
/// <param name="BlockId">Id of the block that the camera shows during the dialog; 0 if the camera doesn't move.</param>
public readonly record struct WorldWarSceneNpcDialogInfo(int DialogId, int BlockId);
