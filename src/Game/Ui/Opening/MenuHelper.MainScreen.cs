using System.Numerics;
using Hufu.Tables;

namespace Hufu.Game.Ui;

/// <content>What is told to the main screen, and what it tells.</content>
public static partial class MenuHelper
{
    /// <summary>Where the player is now.</summary>
    public sealed class CampStateUpdate(MainUICityType type, bool isSelfCity) : EventArgs
    {
        public MainUICityType type = type;
        public bool isSelfCity = isSelfCity;
    }

    /// <summary>A feature that opens.</summary>
    public sealed class FuncOpenWrapper(FunctionType type) : EventArgs
    {
        public FunctionType Type = type;
    }

    /// <summary>The place where a feature's button will stand.</summary>
    public sealed class FuncOpenPosWrapper(int xPos, int yPos, string? gridName = null) : EventArgs
    {
        public int XPos = xPos;
        public int YPos = yPos;
        public string? GridName = gridName;

        /// <summary>Where that is on the screen.</summary>
        public Vector3 Place;
    }
}
