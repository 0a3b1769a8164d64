/*
 * Keeps one map figure per resource point in step with the game data, in two dictionaries keyed by
 * the point's id. LoadWorldResource empties both, subscribes through Follow and then runs the two
 * change handlers once to fill them. Later events run the same handlers, which create missing
 * figures and refresh labels; a change of details refreshes labels alone. Creation goes through a
 * CreateResource overload, which looks up model and position, to Place, which builds the node and
 * registers the point. Delete undoes this: label, dictionary entry and figure go together.
 */
using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Game.World;

/// <summary>Shows all resource points and their labels on the map: the player's own points and those that countries compete for.</summary>
public sealed class WorldResourceManager : WorldPart<WorldResourceManager>
{
    private const float TapWidth = 34;
    private const float TapHeight = 16;

    private readonly Dictionary<ulong, WorldResource> playerResources = [];
    private readonly Dictionary<ulong, WorldResource> forceResources = [];

    /// <summary>
    /// Removes all resource points, and creates those that the current <see cref="PlayerData"/> and <see cref="WorldData"/> contain.
    /// </summary>
    public void LoadWorldResource()
    {
        // Clearing comes first because the handlers below skip ids that are already registered; a
        // point left over would keep its old model and position.
        ClearReource(isPlayerRes: true);
        ClearReource(isPlayerRes: false);
        StartFollowing();
        OnPlayerResourceChanged();
        OnForceResourceChanged();
    }

    public IReadOnlyDictionary<ulong, WorldResource> GetWorldResource(bool isPlayerRes) => Points(isPlayerRes);

    public WorldResource? GetPlayerResource(ulong id) => playerResources.GetValueOrDefault(id);

    public WorldResource? GetForceResource(ulong id) => forceResources.GetValueOrDefault(id);

    protected override void Follow(Following on)
    {
        on.Hear(Player.OnResourceChanged, OnPlayerResourceChanged);
        on.Hear(World.OnResourceChanged, OnForceResourceChanged);
        on.Hear(Player.OnResourceDetailChanged, static ids => ids.ForEach(static id => ShowName(isOwn: true, id)));
        on.Hear(World.OnResourceDetailChanged, static ids => ids.ForEach(static id => ShowName(isOwn: false, id)));
        on.Hear<Const.AdvantureEventArgs>(Const.UIEvents.EVENT_ADVANTURE_EVENT_RESOURCE, order => Visit(order.Id));
    }

    /// <summary>Moves the camera to a resource point that the player got from an adventure, and opens its page.</summary>
    private void Visit(ulong id)
    {
        AdventureWays.CloseLists();
        // If the point is no longer registered, the lists still close, but the camera stays and no
        // page opens.
        if (GetPlayerResource(id) is { } point)
            Util.MoveToTargetPosition(point.Node.Position, () => WorldResource.ShowPage(isOwn: true, id, isFromList: false));
    }

    private static void ShowName(bool isOwn, ulong id) => WorldNamePanel.Instance?.InitOrUpdateResourceName(isOwn, id);

    private Dictionary<ulong, WorldResource> Points(bool isOwn) => isOwn ? playerResources : forceResources;

    private void ClearReource(bool isPlayerRes)
    {
        // Delete removes entries from this same dictionary, so the loop runs over a copy.
        foreach (var point in Points(isPlayerRes).Values.ToList())
            Delete(point);
    }

    private void Delete(WorldResource point)
    {
        WorldNamePanel.Instance?.RemoveResourceName(point.ResourceId);
        Points(point.IsPlayerResource).Remove(point.ResourceId);
        WorldFigures.Remove(point.Node);
    }

    /// <summary>
    /// Drops figures whose id the player data no longer knows, then adds new ones. A point that
    /// stays keeps its figure, so changed data shows up in its label alone.
    /// </summary>
    private void OnPlayerResourceChanged()
    {
        foreach (var gone in playerResources.Values.Where(static point => Player.GetResourceByUid(point.ResourceId) == null).ToList())
            Delete(gone);
        foreach (var (id, point) in Player.Resources)
        {
            if (!playerResources.ContainsKey(id))
                CreateResource(point);
            ShowName(isOwn: true, id);
        }
    }

    /// <summary>
    /// Adds and relabels but removes nothing; these points go when LoadWorldResource clears them.
    /// </summary>
    private void OnForceResourceChanged()
    {
        foreach (var (id, point) in World.Resources)
        {
            if (!forceResources.ContainsKey(id))
                CreateResource(point);
            ShowName(isOwn: false, id);
        }
    }

    private void CreateResource(LocalPlayerResourceData data)
    {
        var info = data.Info;
        // The model depends on type and star together. Without a matching row or a place, no
        // figure appears and the id stays unregistered, so the next change tries again.
        if (ResourcePlayerTable.Instance.find(row => (int)row.Type == (int)info.Type && row.Star == info.Star) is { } kind
            && data.Place is { } place)
        {
            var point = new WorldResource { IsPlayerResource = true, ResourceId = info.Uid, PathId = place.Path, PathPercent = place.Percent };
            Place(point, kind.Model, place.Position, place.Rotation, place.Scale);
        }
    }

    private void CreateResource(LocalForceResourceData data)
    {
        // The scale comes from the template here, whereas a player's point takes it from its
        // place.
        if (data.TemplateData is { } kind && data.Place is { } place)
        {
            var point = new WorldResource { ResourceId = data.Info.Uid, PathId = place.Path, PathPercent = place.Percent };
            Place(point, kind.Model, place.Position, place.Rotation, kind.Scale);
        }
    }

    /// <summary>
    /// Position and rotation need at least three numbers each, or the Vector3 constructor throws.
    /// </summary>
    private void Place(WorldResource point, string model, float[] position, float[] rotation, float scale)
    {
        var node = new Node($"Resource{point.ResourceId}", Node)
        {
            Layer = Const.LAYER_RESOURCE,
            LocalPosition = WorldGround.GetPointOnLand(new Vector3(position)),
            LocalRotation = Turns.FromDegrees(new Vector3(rotation)),
            LocalScale = new Vector3(scale),
        };
        node.Add(new MeshRenderer { Mesh = ResourceManager.getResource<Model>($"Character/{model}")?.Mesh, Material = Material.Still });
        WorldFigures.LetTap(node, TapWidth, TapHeight);
        // IsPlayerResource picks the dictionary, and Delete uses the same flag to find the entry
        // again.
        Points(point.IsPlayerResource)[point.ResourceId] = node.Add(point);
    }
}
