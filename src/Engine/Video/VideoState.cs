/*
 * Lists the states a film player reports; Opening is the default value.
 */
namespace Engine.Video;

public enum VideoState { Opening, Ready, Playing, Paused, Ended, Failed }
