using System.Runtime.CompilerServices;

namespace Hufu.Game.World;

/// <summary>Subscribes to events of the world data. This runs when the assembly is loaded, so no event is missed.</summary>
internal static class WorldModelLinks
{
    [ModuleInitializer]
    internal static void Listen() => WorldData.OnBegun.Add(OnlineTeams.Begin);
}
