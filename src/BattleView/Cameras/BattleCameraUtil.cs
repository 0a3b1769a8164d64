using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.BattleView;

/// <summary>Adds access to the camera of a battle to <see cref="Util"/>.</summary>
public static class BattleCameraUtil
{
    extension(Util)
    {
        /// <summary>Returns the camera that the player controls in a battle; null if the main camera is another one.</summary>
        public static BattleCameraController? GetBattleCameraController() => Camera.Main?.Node.Get<BattleCameraController>();
    }
}
