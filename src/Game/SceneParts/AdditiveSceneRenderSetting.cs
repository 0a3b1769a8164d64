/*
 * Keeps one WorldLight value for a scene and offers its parts as properties. CopyFromScene
 * replaces it with the light now in use, and CopyToScene makes it the current light. A changed
 * property has no effect on the scene until CopyToScene is called.
 */
using System.Numerics;
using Hufu.Engine;

namespace Hufu.Game.Core;

/// <summary>The light and fog of a scene that is loaded on top of another scene.</summary>
public sealed class AdditiveSceneRenderSetting : Component
{
    private WorldLight light = new();

    /// <summary>
    /// Stored with length 1: (0, 2, 0) becomes (0, 1, 0). A zero vector has no direction, so don't
    /// pass one.
    /// </summary>
    public Vector3 ToSun { get => light.ToSun; set => light = light with { ToSun = Vector3.Normalize(value) }; }

    public Vector3 Sun { get => light.Sun; set => light = light with { Sun = value }; }

    public Vector3 AmbientSkyColor { get => light.Sky; set => light = light with { Sky = value }; }

    public Vector3 AmbientGroundColor { get => light.Ground; set => light = light with { Ground = value }; }

    public Color FogColor { get => light.Mist; set => light = light with { Mist = value }; }

    public float FogStartDistance { get => light.MistStart; set => light = light with { MistStart = value }; }

    /// <summary>0 turns the fog off.</summary>
    public float FogEndDistance { get => light.MistEnd; set => light = light with { MistEnd = value }; }

    public void CopyFromScene() => light = WorldLight.Current;

    public void CopyToScene() => WorldLight.Current = light;
}
