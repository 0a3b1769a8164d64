using Hufu.Engine;

namespace Hufu.Game.World;

/// <summary>How the labels of the world are seen in a frame.</summary>
/// <param name="Level">How high the camera stands.</param>
/// <param name="Unit">The length in the world of a unit of the screen at a distance of 1.</param>
/// <param name="Size">The size of a label on the screen.</param>
/// <param name="Seconds">The time in which a label makes way for others; without end while the camera moves.</param>
internal readonly record struct LabelView(Camera Camera, int Level, float Unit, float Size, float Seconds);
