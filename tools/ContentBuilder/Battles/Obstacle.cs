namespace Hufu.ContentBuilder.Battles;

/// <summary>Kinds of obstacles that legions walk around. A crag is a cliff that is low enough for the camera to see over it.</summary>
public enum Obstacle { Rock, Wood, Water, Cliff, Crag }
