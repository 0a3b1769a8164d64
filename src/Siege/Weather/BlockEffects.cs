namespace Hufu.SiegeField;

/// <summary>
/// Shows effects on the siege map, such as fire or a volley of arrows. The server decides when they appear, and on which block (hexagon) of the map.
/// </summary>
internal sealed class BlockEffects(Node parent)
{
    /// <summary>
    /// Lowest id of the effects that show flying arrows. The highest id is <see cref="ARROW_ID_MAX"/>. These effects fly in an arc, and all other
    /// effects stay in place.
    /// </summary>
    private const int ARROW_ID_MIN = 5;
    private const int ARROW_ID_MAX = 10;
    private const float ARROW_FLY_DISTANCE = 66;
    private const float ARROW_FLY_HEIGHT = 10;

    private const float Lift = 0.1f;

    private readonly Dictionary<(int Block, int Effect), Node> shown = [];

    public void UpdateBlockEffects()
    {
        if (War.IsEnd)
            return;
        foreach (var change in War.EffectInfos)
        {
            if (shown.Remove((change.BlockId, change.EffectId), out var before))
                before.Alive()?.Destroy();
            if (change.IsCreate && Map.GetBlockById(change.BlockId) is { } block && Templates.Make(change.BaseEffectData.Model, parent) is { } effect)
                Begin(shown[(change.BlockId, change.EffectId)] = effect, block, change.BaseEffectData);
        }

        War.EffectInfos.Clear();
    }

    private static void Begin(Node effect, WorldWarSceneBlock block, MiniWorldWarEffectData row)
    {
        effect.ShowAt(block.Position, Lift);
        effect.Rotation = Turns.FromDegrees(new Vector3(0, row.angle, 0));
        if (row.PlayTime <= 0)
            return;
        var start = effect.Position;
        var way = Vector3.Transform(Vector3.UnitZ * ARROW_FLY_DISTANCE, effect.Rotation);
        var life = row.ID is >= ARROW_ID_MIN and <= ARROW_ID_MAX
            ? Tween.Path(effect, new CurvePath([start, start + way / 2 + Vector3.UnitY * ARROW_FLY_HEIGHT, start + way]), row.PlayTime, facing: true)
            : Tween.Value(0, 1, row.PlayTime, static _ => { }, effect);
        life.Ease(Easing.Linear).Then(effect.Destroy);
    }
}
