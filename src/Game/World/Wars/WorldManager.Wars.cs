/*
 * Keeps one army per war id; ShowWars first drops those whose war is gone, then adds missing ones.
 */
namespace Hufu.Game.World;

/// <content>Shows the armies of all declared wars.</content>
public sealed partial class WorldManager
{
    private readonly Dictionary<ulong, WorldWarShowTeam> armies = [];

    public WorldWarShowTeam? GetWorldWarShowTeam(ulong warId) => armies.GetValueOrDefault(warId);

    private void ShowWars()
    {
        // ToList completes the search before the loop removes entries from the same dictionary.
        foreach (var (id, army) in armies.Where(static shown => World.GetWorldWar(shown.Key) == null).ToList())
        {
            armies.Remove(id);
            army.Release();
        }

        foreach (var (id, war) in World.WorldWars)
        {
            // Where Create finds no route it returns null and nothing is stored, so the next call
            // tries that war again.
            if (id != 0 && war.IsBetweenCities && !armies.ContainsKey(id) && WorldWarShowTeam.Create(war, Node) is { } army)
                armies[id] = army;
        }
    }
}
