namespace Hufu.ContentBuilder.People;

/// <summary>What hides a part of the face.</summary>
public enum Cover { None, Eyepatch, Mask }
