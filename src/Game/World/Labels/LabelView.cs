using Hufu.Engine;

namespace Hufu.Game.World;

/// <summary>The values of a frame that are needed to place the labels on the world map.</summary>
/// <param name="Level">Camera level; 0 is the nearest.</param>
/// <param name="Unit">Length in the world that covers one unit on the screen, at a distance of 1 from the camera. For other distances, multiply it by
/// the distance.</param>
/// <param name="Size">Scale of a label on the screen.</param>
/// <param name="Seconds">Seconds by which the movement and fading of labels advance. Infinite while the camera moves, so that labels reach their
/// final state at once.</param>
internal readonly record struct LabelView(Camera Camera, int Level, float Unit, float Size, float Seconds);
