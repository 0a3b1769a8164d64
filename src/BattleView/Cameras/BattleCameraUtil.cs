using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.BattleView;

/// <summary>Adds access to the camera of a battle to <see cref="Util"/>.</summary>
public static class BattleCameraUtil
{
    extension(Util)
    {
        /// <summary>Returns the controller of the battle's camera. Returns null if there is no battle.</summary>
        public static BattleCameraController? GetBattleCameraController() => Camera.Main?.Node.Get<BattleCameraController>();
    }
}
