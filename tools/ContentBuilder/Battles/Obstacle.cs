namespace Hufu.ContentBuilder.Battles;

/// <summary>What stands where nobody can walk. A crag is a cliff that is low enough for the camera to look over.</summary>
public enum Obstacle { Rock, Wood, Water, Cliff, Crag }
