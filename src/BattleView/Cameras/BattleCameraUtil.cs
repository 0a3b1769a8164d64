using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.BattleView;

/// <summary>What <see cref="Util"/> knows of the battle's camera for those who know battles.</summary>
public static class BattleCameraUtil
{
    extension(Util)
    {
        /// <summary>Null while the main camera is not the one that the player steers in a battle.</summary>
        public static BattleCameraController? GetBattleCameraController() => Camera.Main?.Node.Get<BattleCameraController>();
    }
}
