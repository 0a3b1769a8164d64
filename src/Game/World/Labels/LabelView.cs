using Hufu.Engine;

namespace Hufu.Game.World;

/// <summary>The values of a frame that are needed to place the labels on the world map.</summary>
/// <param name="Level">Camera level; 0 is the nearest.</param>
/// <param name="Unit">Size in the world of an object that is one unit large on the screen, if its distance from the camera is 1. For other distances,
/// multiply this by the distance.</param>
/// <param name="Size">Scale of a label on the screen.</param>
/// <param name="Seconds">Seconds by which the movement and fading of labels advance. Infinite while the camera moves, so that labels reach their
/// final state at once.</param>
internal readonly record struct LabelView(Camera Camera, int Level, float Unit, float Size, float Seconds);
