// Every kind of resource becomes known to the loader by importing this file.
import './2d/pictures'
import './2d/Prefab'
import './3d/prefabs'
import './3d/textures'
import './sound/SoundPlayer'
