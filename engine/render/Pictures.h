#pragma once

#include <initializer_list>
#include <memory>
#include <string>
#include <string_view>

#include "engine/render/Alpha.h"
#include "engine/render/Picture.h"

// The pictures of the running program, by name: files on the search path and the frames
// of loaded sheets. Many names exist as both, and screens do not always know which; so a
// look-up tries the source that it is told to prefer, then the other. The ending ".png"
// may be missing.
//
// A file that was read stays at hand while somebody shows it, and after that as long as there is
// room (see BoundedCache). Which file a name has led to is remembered until the search path changes
// or dropUnusedPictures() is called: do so when files have been replaced. A file or sheet that is
// broken counts as missing and leaves one line in the log.
//
//     loadSheet("res/commonNo/uiPublic/publicFrame");
//     Picture lock = findPicture("public_lock", true);

// An empty Picture when there is none; then the log says so, once for each name.
Picture findPicture(std::string_view name, bool preferSheet = false);
// The frame of a loaded sheet only, without a word when there is none.
Picture findFrame(std::string_view name);
// The texture of the file at that path, for pictures that lie beside another file; null when
// it cannot be read.
std::shared_ptr<Texture> textureAt(const std::string& path, Alpha alpha = Alpha::Straight);
// What a texture takes of the memory; 0 for null.
std::size_t bytesOf(const Texture* texture);

// Has the files of these pictures and sheets read on other threads, so that they are ready when
// somebody asks for them: for what comes next while this thread is busy with something else.
// dropUnusedPictures() forgets what nobody has asked for.
void expectPictures(std::initializer_list<std::string_view> names);

// Adds the frames of the list `path`.plist, whose texture lies beside it as `path`.pvr.ccz
// or `path`.png. A sheet that is loaded already stays as it is, and so does a frame whose
// name another sheet has taken. Gives the sheet's texture, which keeps it loaded for as long as
// somebody holds it; null when the sheet cannot be read.
std::shared_ptr<Texture> loadSheet(std::string_view path);

// For the end of a frame: lets go of the files that nobody shows and that there is no room for.
void trimPictures();
// Forgets the frames of the sheets that nobody shows. Their textures stay at hand like any file's.
void dropUnusedSheets();
// Forgets all files and sheets that nobody shows.
void dropUnusedPictures();
// Forgets one file, or one frame of a sheet. Nodes that show it keep it.
void dropPicture(std::string_view name);
void dropFrame(std::string_view name);
// Forgets everything: for the moment before the graphics context ends.
void dropAllPictures();
