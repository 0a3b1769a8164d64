using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Game.World;

/// <summary>The middle of the world's scene.</summary>
public sealed class WorldManager : GoSingleton<WorldManager>
{
    public static WorldAgent? Player => null;
}
