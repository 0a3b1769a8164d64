/*
 * Lists face types; an unset field holds Young, the zero value.
 */
namespace Hufu.ContentBuilder.People;

public enum Face { Young, Noble, Broad, Old, Lady }
