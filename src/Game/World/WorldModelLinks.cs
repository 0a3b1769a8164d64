using System.Runtime.CompilerServices;

namespace Hufu.Game.World;

/// <summary>What this room does when the models speak. It listens before anything else of it runs.</summary>
internal static class WorldModelLinks
{
    [ModuleInitializer]
    internal static void Listen() => WorldData.OnBegun.Add(OnlineTeams.Begin);
}
