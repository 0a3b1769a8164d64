using System.Numerics;
using Hufu.Battle;
using Hufu.Engine;

namespace Hufu.BattleView;

/// <summary>Marks the places on the field where legions can stand before the fight, and finds the place at a point of the screen.</summary>
public sealed class FormationPlaces : Component
{
    private const float HalfSide = 20;
    private const float Reach = 10000;

    private BattleStage stage;
    private int dropPlace = -1;

    public bool IsShown { get; private set; } = true;

    /// <summary>Returns the point on the ground that is visible at a point of the screen. Returns null if the sky is visible there.</summary>
    public Vector3? GroundAt(Vector2 screenPoint)
    {
        var ray = stage.Director.MainCamera.RayAt(screenPoint);
        var distance = -ray.Origin.Y / ray.Direction.Y;
        return distance is > 0 and < Reach ? ray.At(distance) with { Y = 0 } : null;
    }

    /// <summary>
    /// Returns the index of the starting place at a point of the screen. Only finds places for the player's own legions. -1 if there is none.
    /// </summary>
    public int PlaceAt(Vector2 screenPoint)
    {
        if (!IsShown || GroundAt(screenPoint) is not { } point)
            return -1;
        var place = stage.Fight!.Placement.FindNearestPosition(point);
        var away = Vector3.Abs(stage.Fight.Field.OwnPlaces[place] - point);
        return MathF.Max(away.X, away.Z) <= HalfSide + 1 ? place : -1;
    }

    /// <summary>Marks a place while the player drags a legion over it.</summary>
    public void ShowDropMarker(int place) => dropPlace = place;

    public void HideDropMarker() => dropPlace = -1;

    /// <summary>Hides the marks on the places where legions can stand. The marks can't be shown again.</summary>
    public void Hide() => IsShown = false;

    internal void Init(BattleStage owner) => stage = owner;

    internal void Draw(FieldEffects effects)
    {
        if (!IsShown || stage.Fight is not { IsGameStart: false, State: not GameState.GAME_STATE_START_CINEMA, Field: var field })
            return;
        for (var place = 0; place < field.OwnPlaces.Count; place++)
            effects.DrawLasting(place == dropPlace ? "SfxDropMarker" : "SfxMyPlace", field.OwnPlaces[place], field.ForwardDirection, place);
        for (var place = 0; place < field.EnemyPlaces.Count; place++)
            effects.DrawLasting("SfxOpponentPlace", field.EnemyPlaces[place], -field.ForwardDirection, place);
    }
}
